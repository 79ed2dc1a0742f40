namespace Vantor.Game.Map;

/// <summary>How the main camera behaves in a view.</summary>
public sealed record CameraRules
{
    /// <summary>The camera stays where the view puts it. Also used by views with a camera of their own.</summary>
    public static readonly CameraRules Still = new();

    /// <summary>Touches move and zoom the camera within the limits of the island.</summary>
    public static readonly CameraRules OverIsland = new() { operateCam = true, isStadia = true, iscameralock = true, ShowsLiftedBuildings = true };

    /// <summary>Whether touches move the camera over the ground.</summary>
    public bool operateCam { get; init; }

    /// <summary>Whether the player can zoom, which changes the camera's height.</summary>
    public bool isStadia { get; init; }

    /// <summary>Whether the middle of the screen stays on the part of the island where the player can build.</summary>
    public bool iscameralock { get; init; }

    /// <summary>Whether a second camera draws lifted buildings on top of what the main camera shows.</summary>
    public bool ShowsLiftedBuildings { get; init; }

    /// <summary>Opposite corners of the area on the ground in which the middle of the screen stays; null for none.</summary>
    public (Vector3 From, Vector3 To)? PanArea { get; init; }

    /// <summary>Whether the camera only moves sideways, along an arena.</summary>
    public bool isArena { get; init; }

    /// <summary>
    /// Whether the sound listener is closer to the ground than the camera. On the player's island, <see cref="MapView"/> moves the listener.
    /// </summary>
    public bool HearsGround { get; init; }

    /// <summary>Height below which the player can't zoom in any further.</summary>
    public int minY { get; init; } = 47;

    /// <summary>Height above which the player can't zoom out any further.</summary>
    public int maxY { get; init; } = 100;
}

namespace Vantor.Game.Map;

/// <summary>How the main camera behaves in a view.</summary>
public sealed record CameraRules
{
    /// <summary>The camera stays where the view puts it. Also for views that have a camera of their own.</summary>
    public static readonly CameraRules Still = new();

    /// <summary>Fingers take the camera over the island, as far as there is something to see.</summary>
    public static readonly CameraRules OverBase = new() { operateCam = true, isStadia = true, iscameralock = true, ShowsMarks = true };

    /// <summary>Fingers move it over the ground.</summary>
    public bool operateCam { get; init; }

    /// <summary>They change its height.</summary>
    public bool isStadia { get; init; }

    /// <summary>The middle of the picture stays on the usable square.</summary>
    public bool iscameralock { get; init; }

    /// <summary>A second camera draws marks and grids over the picture.</summary>
    public bool ShowsMarks { get; init; }

    /// <summary>The middle of the picture stays between these points of the ground.</summary>
    public (Vector3 From, Vector3 To)? Field { get; init; }

    /// <summary>It moves along a row of arenas.</summary>
    public bool isArena { get; init; }

    /// <summary>The player hears what is on the ground, not what is around the camera.</summary>
    public bool HearsGround { get; init; }

    /// <summary>From here it comes no nearer.</summary>
    public int minY { get; init; } = 47;

    /// <summary>From here it rises no further.</summary>
    public int maxY { get; init; } = 100;
}

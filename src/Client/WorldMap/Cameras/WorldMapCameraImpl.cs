namespace Vantor.Game.WorldMap;

/// <summary>The camera over the world map. So far it stands still.</summary>
public sealed class WorldMapCameraImpl : Sys_Singleton<WorldMapCameraImpl>
{
    public float minDistance { get; set; } = 2000;

    public float maxDistance { get; set; } = 2300;

    public float currentCameraDistance { get; set; }

    /// <summary>The point in the middle of the picture.</summary>
    public Vector3 currentTargetPosition { get; set; }

    /// <summary>Where that point can be, x and z.</summary>
    public Rect cameraViewRange { get; set; }

    public void Enter(MapBase map)
    {
    }

    public void Exit()
    {
    }

    /// <summary>The picture stays while the player's home jumps.</summary>
    public void SetCameraFreeze(bool freeze)
    {
    }

    /// <summary>Glides to a point, or as near as the edge of the map allows.</summary>
    public void SetFollowTarget(Vector3 point)
    {
    }
}

namespace Vantor.Game.WorldMap;

/// <summary>The camera over the world map. So far it stands still.</summary>
public sealed class WorldMapCameraImpl : Sys_Singleton<WorldMapCameraImpl>
{
    public float minDistance { get; set; }

    public float maxDistance { get; set; }

    public float currentCameraDistance { get; set; }

    /// <summary>The point in the middle of the picture.</summary>
    public Vector3 currentTargetPosition { get; set; }
}

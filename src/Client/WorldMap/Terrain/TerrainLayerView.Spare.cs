namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TerrainLayerView
{
    /// <summary>Creates a cloud over a chunk. Every fourth chunk gets none.</summary>
    public void DetermineSpawnCloud(Vector2Int chunk)
    {
        if (chunk.x % 2 != 0 || chunk.y % 2 != 0)
        {
            SpawnCloud(chunk);
        }
    }
}

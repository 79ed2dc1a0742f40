namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class WorldMapLogic
{
    public LayerLogic? GetLayer(ELayer layer) => layer switch
    {
        ELayer.Terrain => terrainLayerLogic,
        ELayer.Union => guildLayerLogic,
        ELayer.Home => homeLayerLogic,
        _ => null,
    };

    public LayerData? GetLayerData(ELayer layer) => GetLayer(layer)?.data;

    /// <summary>Returns a chunk of a layer; null outside the map.</summary>
    public ChunkData? GetChunkDataUnClamped(ELayer layer, int x, int z) => GetLayerData(layer)?.GetChunkDataUnClamped((x, z));

    /// <summary>Returns the index of the chunk at a point, which may be outside the map. An unknown layer counts as the home layer.</summary>
    public Vector2Int GetChunkPos(ELayer layer, Vector3 point) => GetChunkPos(GetLayer(layer) ?? homeLayerLogic, point);

    public static Vector2Int GetChunkPos(LayerLogic layer, Vector3 point) => layer.data.GetChunkPosByWorldPos(point);

    /// <summary>Sends a message that the camera has begun to see a chunk, or no longer sees it.</summary>
    public static void SetChunkState(Vector2Int chunk, bool isVisible) => Post(SysMessageTypes.SMT_WorldMap_ChunkStateChange, isVisible ? 1 : 0, chunk);
}

namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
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

    /// <summary>Null outside the map.</summary>
    public ChunkData? GetChunkDataUnClamped(ELayer layer, int x, int z) => GetLayerData(layer)?.GetChunkDataUnClamped((x, z));

    /// <summary>The chunk in which a point lies, if the map reaches that far. What is no layer counts as that of the homes.</summary>
    public Vector2Int GetChunkPos(ELayer layer, Vector3 point) => GetChunkPos(GetLayer(layer) ?? homeLayerLogic, point);

    public static Vector2Int GetChunkPos(LayerLogic layer, Vector3 point) => layer.data.GetChunkPosByWorldPos(point);

    /// <summary>Tells everybody that a chunk has come into sight, or gone.</summary>
    public static void SetChunkState(Vector2Int chunk, bool shown) => Post(SysMessageTypes.SMT_WorldMap_ChunkStateChange, shown ? 1 : 0, chunk);
}

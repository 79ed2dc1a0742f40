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

    /// <summary>Tells everybody that a chunk has come into sight, or gone.</summary>
    public static void SetChunkState(Vector2Int chunk, bool shown) => Post(SysMessageTypes.SMT_WorldMap_ChunkStateChange, shown ? 1 : 0, chunk);
}

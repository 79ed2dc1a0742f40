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
}

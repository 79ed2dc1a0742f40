namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildLayerLogic
{
    public override ELayer layerEnum => ELayer.Union; // the layer with the territories of guilds
}

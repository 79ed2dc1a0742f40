namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildLayerLogic
{
    public override ELayer layerEnum => ELayer.Union; // the layer with the territories of guilds
}

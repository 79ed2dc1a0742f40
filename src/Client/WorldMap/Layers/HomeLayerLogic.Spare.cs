namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HomeLayerLogic
{
    public override ELayer layerEnum => ELayer.Home;
}

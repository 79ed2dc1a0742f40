namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HomeLayerLogic
{
    public override ELayer layerEnum => ELayer.Home;
}

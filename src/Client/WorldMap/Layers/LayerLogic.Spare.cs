namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class LayerLogic
{
    public abstract ELayer layerEnum { get; }
}

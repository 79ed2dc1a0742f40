namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class LayerLogic
{
    /// <summary>Which layer of the map this is.</summary>
    public abstract ELayer layerEnum { get; }
}

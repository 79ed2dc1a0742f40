namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class LayerLogic
{
    /// <summary>Which layer of the map this is.</summary>
    public abstract ELayer layerEnum { get; }
}

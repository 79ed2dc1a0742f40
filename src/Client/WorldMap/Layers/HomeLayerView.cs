namespace Vantor.Game.WorldMap;

/// <summary>The islands of everybody on the map.</summary>
public sealed class HomeLayerView : LayerView
{
    /// <summary>Somebody vanishes or appears.</summary>
    public void CreateTransferEffect(Vector3 point, int effectId)
    {
    }
}

namespace Vantor.Game.WorldMap;

public sealed class TerrainLayerView : LayerView
{
}

namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TerrainLayerLogic
{
    public override ELayer layerEnum => ELayer.Terrain;
}

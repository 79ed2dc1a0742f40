namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class TerrainLayerLogic
{
    public override ELayer layerEnum => ELayer.Terrain;
}

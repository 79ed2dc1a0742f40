namespace Vantor.Game.WorldMap;

/// <summary>The sea, far below everything else.</summary>
public sealed class TerrainLayerLogic : LayerLogic
{
    private const int _height = -5000;

    private TerrainLayerView _view = null!;

    public override ELayer layerEnum => ELayer.Terrain;

    public override TerrainLayerView view => _view;

    public override TerrainLayerData data => mapLogic.data.terrainLayerData;

    public override void Init(WorldMapLogic map)
    {
        base.Init(map);
        centerPos = new Vector3(map.data.range.Center.X, _height, map.data.range.Center.Y);
        _view = map.view.AddLayer<TerrainLayerView>("Terrain Layer", _height);
        _view.Init(this);
    }
}

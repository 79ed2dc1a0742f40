namespace Vantor.Game.WorldMap;

/// <summary>Homes, monsters and people.</summary>
public sealed class HomeLayerLogic : LayerLogic
{
    private HomeLayerView _view = null!;

    public override ELayer layerEnum => ELayer.Home;

    public override HomeLayerView view => _view;

    public override HomeLayerData data => mapLogic.data.homeLayerData;

    public override void Init(WorldMapLogic map)
    {
        base.Init(map);
        _view = map.view.AddLayer<HomeLayerView>("Home Layer", 0);
        _view.Init(this);
        foreach (var kind in HomeLayerData.Kinds)
        {
            AddBlock(kind);
        }
    }

    /// <summary>Null when nobody on the map has this row.</summary>
    public UnitData? GetUnitDataByNpcId(int npcId) => null;
}

using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>The islands of everybody on the map.</summary>
public sealed class HomeLayerView : LayerView
{
    private const float _effectScale = 30;

    /// <summary>Somebody vanishes or appears.</summary>
    public void CreateTransferEffect(Vector3 point, int effectId) =>
        GameEffectMgr.Instance.PlayEffect(effectId, Transform, point - new Vector3(0, 2, 0), new Vector3(_effectScale), 1, 0);

    protected override UnitView? MakeView(UnitData data, Transform parent) => data.uType switch
    {
        EUnitType.Home => UnitView.CreateView<HomeView>(this, parent, data),
        _ => UnitView.CreateView<UnitView>(this, parent, data),
    };
}

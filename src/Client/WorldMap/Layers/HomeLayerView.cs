using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>The islands of everybody on the map.</summary>
public sealed class HomeLayerView : LayerView
{
    private const float _effectScale = 30;

    /// <summary>How many homes are drawn whose owners are no friends of the player.</summary>
    internal int CurrentViewCount { get; set; }

    /// <summary>Somebody vanishes or appears.</summary>
    public void CreateTransferEffect(Vector3 point, int effectId) =>
        GameEffectMgr.Instance.PlayEffect(effectId, Transform, point - new Vector3(0, 2, 0), new Vector3(_effectScale), 1, 0);

    protected override UnitView? MakeView(UnitData data, Transform parent) => data.uType switch
    {
        EUnitType.Home => UnitView.CreateView<HomeView>(this, parent, data),
        EUnitType.NormalMonster => UnitView.CreateView<NormalMonsterView>(this, parent, data),
        EUnitType.LordMonster => UnitView.CreateView<LordMonsterView>(this, parent, data),
        EUnitType.LordGuardMonster => UnitView.CreateView<LordGuardMonsterView>(this, parent, data),
        EUnitType.PrivateMonster => UnitView.CreateView<PrivateMonsterView>(this, parent, data),
        EUnitType.SiegeMonster => UnitView.CreateView<SiegeMonsterView>(this, parent, data),
        EUnitType.TreasureMonster => UnitView.CreateView<TreasureMonsterView>(this, parent, data),
        EUnitType.NormalNpc => UnitView.CreateView<NormalNpcView>(this, parent, data),
        EUnitType.SiegeNpc => UnitView.CreateView<SiegeNpcView>(this, parent, data),
        EUnitType.TreasureNpc => UnitView.CreateView<TreasureNpcView>(this, parent, data),
        _ => null,
    };
}

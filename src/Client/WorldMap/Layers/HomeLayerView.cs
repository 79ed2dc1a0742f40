using Vantor.Render;

namespace Vantor.Game.WorldMap;

/// <summary>The islands of players, monsters and NPCs. The islands of each kind have their own parent object.</summary>
public sealed class HomeLayerView : LayerView
{
    private const float _effectScale = 30;

    /// <summary>The types of units, with the names of their parent objects.</summary>
    private static readonly (EUnitType Type, string Name)[] _kinds =
    [
        (EUnitType.Home, "Home Parent"),
        (EUnitType.NormalMonster, "Monster Parent"),
        (EUnitType.LordMonster, "LordMonster Parent"),
        (EUnitType.LordGuardMonster, "LordGuadMonster Parent"),
        (EUnitType.NormalNpc, "NPC Parent"),
        (EUnitType.PrivateMonster, "PrivateMonster Parent"),
        (EUnitType.SiegeMonster, "Siege Monster"),
        (EUnitType.SiegeNpc, "Siege Npc"),
        (EUnitType.TreasureNpc, "Treasure Npc"),
        (EUnitType.TreasureMonster, "Treasure Monster"),
    ];

    private readonly Dictionary<EUnitType, Transform> _parents = [];

    /// <summary>The drawn islands of players outside the player's own team and guild. The graphics quality limits their number.</summary>
    internal List<HomeView> DrawnStrangers { get; } = [];

    public override void Init(LayerLogic layerLogic)
    {
        base.Init(layerLogic);
        foreach (var (type, name) in _kinds)
        {
            _parents[type] = new SceneObject(name, new Transform(), Transform).Transform;
        }
    }

    /// <summary>Plays the effect of a player's island that vanishes or appears.</summary>
    public void CreateTransferEffect(Vector3 point, int effectId) =>
        GameEffectMgr.Instance.PlayEffect(effectId, Transform, point - new Vector3(0, 2, 0), new Vector3(_effectScale), lifeTime: 1, delay: 0);

    protected override Transform ParentOf(EUnitType type) => _parents.GetValueOrDefault(type, Transform);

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

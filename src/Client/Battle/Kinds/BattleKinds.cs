using Vantor.Battle.Kinds;

namespace Vantor.Battle;

/// <summary>Finds what is special about a kind of battle.</summary>
public static class BattleKinds
{
    /// <summary>Of no kind: somebody tries things out.</summary>
    private static readonly BattleKind _editor = new(E_CombatType.Editor) { Process = E_ProcessType.Editor, Pace = BattlePace.AsSet };

    private static readonly Dictionary<E_CombatType, BattleKind> _kinds = new BattleKind[]
    {
        Raid.Kind,
        Stage.Kind,
        MapMonster.Kind,
        Showdown.Kind,
        Siege.Kind,
        TeamDungeon.Kind,
        MapMonsterOfMany.Kind,
        GuildBoss.Kind,
        PeakArena.Kind,
        HomelandDefense.Kind,
        RewardDungeon.Kind,
        Boss.Kind,
        PrivateMonster.Kind,
        Training.Kind,
        NewcomerBattle.Kind,
        Trial.Kind,
        HeroShow.Kind,
    }.ToDictionary(static kind => kind.Type);

    public static BattleKind Of(E_CombatType type) => _kinds.GetValueOrDefault(type, _editor);
}

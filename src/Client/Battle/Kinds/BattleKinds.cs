using Vantor.Battle.Kinds;

namespace Vantor.Battle;

/// <summary>Finds the description of a kind of battle by its type.</summary>
public static class BattleKinds
{
    /// <summary>The battles of developer tools. Also used for unknown types.</summary>
    private static readonly BattleKind _editor = new(E_CombatType.Editor) { Process = E_ProcessType.Editor, Speed = BattleSpeed.Unchanged };

    private static readonly Dictionary<E_CombatType, BattleKind> _kinds = new BattleKind[]
    {
        Raid.Kind,
        Stage.Kind,
        MapMonster.Kind,
        Showdown.Kind,
        MapDuel.Kind,
        TeamDungeon.Kind,
        MultiplayerMapMonster.Kind,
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

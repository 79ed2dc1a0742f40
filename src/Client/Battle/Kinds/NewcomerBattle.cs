namespace Vantor.Battle.Kinds;

/// <summary>The first battle of a new player, in which the tutorial shows what to do.</summary>
internal static class NewcomerBattle
{
    public static readonly BattleKind Kind = new(E_CombatType.NewcomerGuide)
    {
        BuiltIn = BeginGuide,
        Process = E_ProcessType.Built_In,
        IsGuided = true,
        OpponentName = 121, // "Thistle imps"
        CanBeLeft = false,
        HidesPower = true,
        KeepsPanels = true,
        Speed = BattleSpeed.Unchanged,
        Reward = 1207,
        ResultShown = Training.TellTutorial,
    };

    private static BattleMessageEnum.MSG_REQUEST_NEWCOMERGUIDE BeginGuide(int[] dungeonIds)
    {
        int[] dungeons = dungeonIds is [] ? [12, 13] : dungeonIds;
        return new() { m_ParticipantIDs = [.. dungeons.Select(static (_, index) => PlayerSys.OwnId + (ulong)index)], m_DungeonIDs = dungeons };
    }
}

namespace Vantor.Battle.Kinds;

/// <summary>The first battle of a new player, in which the tutorial shows what to do.</summary>
internal static class NewcomerBattle
{
    public static readonly BattleKind Kind = new(E_CombatType.NewcomerGuide)
    {
        RequestToBuiltInServer = BeginGuide,
        Process = E_ProcessType.Built_In,
        IsGuided = true,
        OpponentName = 121, // text id of "Thistle imps"
        CanLeaveBeforeStart = false,
        HidesOpponentPowerInBattle = true,
        KeepsPanels = true, // the open panels are shown again after the battle
        Speed = BattleSpeed.Unchanged,
        Reward = 1207, // item id of the "First medal"
        ResultShown = Training.TellTutorial,
    };

    /// <param name="dungeonIds">Islands from the dungeon table: the player's, the enemy's, then any allies'. Empty for those of the tutorial.</param>
    private static BattleMessageEnum.MSG_REQUEST_NEWCOMERGUIDE BeginGuide(int[] dungeonIds)
    {
        const int playerDungeon = 12;
        const int impsDungeon = 13;
        int[] dungeons = dungeonIds is [] ? [playerDungeon, impsDungeon] : dungeonIds;
        // The first participant is the player. The others get the ids that follow the player's.
        return new() { m_ParticipantIDs = [.. dungeons.Select(static (_, index) => PlayerSys.OwnId + (ulong)index)], m_DungeonIDs = dungeons };
    }
}

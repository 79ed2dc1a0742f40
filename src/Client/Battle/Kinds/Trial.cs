namespace Vantor.Battle.Kinds;

/// <summary>A practice battle for developers, between two islands from the dungeon table.</summary>
internal static class Trial
{
    public static readonly BattleKind Kind = new(E_CombatType.Trial)
    {
        RequestToBuiltInServer = BeginIntoTrial,
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        IsAgainstPlayer = true, // otherwise the enemy's name, which is a number, would be taken for the id of a text
        ShowsInitialPower = true, // the power of both players at the start of the battle
        Backdrop = (Model: BevID.BootBGActor, Position: new Vector3(125, 0, 139), Size: 1),
        Speed = BattleSpeed.Normal,
        IsForPractice = true,
    };

    /// <summary>Creates the request for the battle; null if there are too few ids.</summary>
    /// <param name="ids">The second id is the player's island, the third the enemy's. The first one isn't used.</param>
    private static BattleMessageEnum.MSG_REQUEST_TRIAL? BeginIntoTrial(int[] ids) => ids is not [_, var ownDungeon, var enemyDungeon, ..] ? null : new()
    {
        m_InitiatorID = PlayerSys.OwnId,
        m_TargetorID = PlayerSys.OwnId + 1, // any id but the player's own
        m_ADungeonID = ownDungeon,
        m_BDungeonID = enemyDungeon,
    };
}

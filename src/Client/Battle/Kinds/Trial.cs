namespace Vantor.Battle.Kinds;

/// <summary>The player's own heroes try themselves on a dungeon.</summary>
internal static class Trial
{
    public static readonly BattleKind Kind = new(E_CombatType.Trial)
    {
        BuiltIn = BeginIntoTrial,
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        IsAgainstPlayer = true, // the built-in server describes him like one
        Backdrop = (BevID.BootBGActor, new Vector3(125, 0, 139), 1),
        Pace = BattlePace.Steady,
        IsForPractice = true,
    };

    /// <param name="ids">The second dungeon is the player's, the third the one that he attacks.</param>
    private static BattleMessageEnum.MSG_REQUEST_TRIAL? BeginIntoTrial(int[] ids) => ids is not [_, var own, var other, ..] ? null : new()
    {
        m_InitiatorID = PlayerSys.OwnId,
        m_TargetorID = PlayerSys.OwnId + 1,
        m_ADungeonID = own,
        m_BDungeonID = other,
    };
}

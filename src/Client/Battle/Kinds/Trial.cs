namespace Vantor.Battle.Kinds;

/// <summary>A practice battle of the player's own heroes against a dungeon.</summary>
internal static class Trial
{
    public static readonly BattleKind Kind = new(E_CombatType.Trial)
    {
        BuiltIn = BeginIntoTrial,
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        IsAgainstPlayer = true, // the built-in server describes the opponent like a player
        CountsRealPower = true,
        Backdrop = (BevID.BootBGActor, new Vector3(125, 0, 139), 1),
        Speed = BattleSpeed.Normal,
        IsForPractice = true,
    };

    /// <param name="ids">
    /// The second entry is the dungeon whose buildings the player gets, the third the dungeon to attack. The first one isn't used.
    /// </param>
    private static BattleMessageEnum.MSG_REQUEST_TRIAL? BeginIntoTrial(int[] ids) => ids is not [_, var own, var other, ..] ? null : new()
    {
        m_InitiatorID = PlayerSys.OwnId,
        m_TargetorID = PlayerSys.OwnId + 1,
        m_ADungeonID = own,
        m_BDungeonID = other,
    };
}

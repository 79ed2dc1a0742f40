namespace Vantor.Battle.Kinds;

/// <summary>A battle without the player, shown as a picture to present the heroes' skills.</summary>
internal static class HeroShow
{
    public static readonly BattleKind Kind = new(E_CombatType.HeroShow)
    {
        BuiltIn = static _ => BeginHeroShow(PlayerSys.OwnId),
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        HomeDistance = 0,
        IsInsideScreen = true,
    };

    private static BattleMessageEnum.MSG_REQUEST_HEROSHOW BeginHeroShow(ulong user) => new() { m_ParticipantIDs = [user, user + 1], m_DungeonIDs = [12, 13] };
}

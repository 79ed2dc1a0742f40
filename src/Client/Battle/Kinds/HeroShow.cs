namespace Vantor.Battle.Kinds;

/// <summary>A battle without the player that shows the heroes' skills. Only developers can start this battle.</summary>
internal static class HeroShow
{
    public static readonly BattleKind Kind = new(E_CombatType.HeroShow)
    {
        RequestToBuiltInServer = static _ => BeginHeroShow(PlayerSys.OwnId),
        Process = E_ProcessType.Built_In,
        StartsWhenLoaded = true,
        IslandDistance = 0, // cells between the islands
        IsInsidePanel = true, // in a small part of a panel
    };

    /// <summary>Creates the request for a battle between two groups of heroes, which are rows of the dungeon table.</summary>
    /// <param name="user">Id of the first participant. The second one isn't a real player, and has the next id.</param>
    private static BattleMessageEnum.MSG_REQUEST_HEROSHOW BeginHeroShow(ulong user)
    {
        const int firstDungeon = 12;
        const int secondDungeon = 13;
        return new() { m_ParticipantIDs = [user, user + 1], m_DungeonIDs = [firstDungeon, secondDungeon] };
    }
}

using ArenaMsg;

namespace Vantor.LocalServices;

/// <summary>
/// One area of the protocol, for one player who is online: what it tells the client at login, and which requests it
/// answers. A constructor names the requests with <see cref="On"/>.
/// </summary>
internal abstract class Area(Session session)
{
    protected PlayerState Player => session.Player;

    protected Purse Purse => session.Purse;

    protected Mails Mails => session.Mails;

    protected Reports Reports => session.Reports;

    protected Roster Roster => session.Roster;

    protected Offers Offers => session.Offers;

    protected Rounds Rounds => session.Rounds;

    protected Deliveries Deliveries => session.Deliveries;

    protected PassArea Passes => session.Passes;

    protected GuestArea GuestHeroes => session.GuestHeroes;

    protected SummonArea Summons => session.Summons;

    protected RaidPassArea RaidPass => session.RaidPass;

    protected PeakPassArea PeakPass => session.PeakPass;

    protected BattleArea Battles => session.Battles;

    protected SeasonArea ArenaOf(EM_ARENA_TYPE kind) => kind switch
    {
        EM_ARENA_TYPE.EArenaShowdown => Showdown,
        EM_ARENA_TYPE.EArenaPeak => Peak,
        _ => Raids,
    };

    protected RaidArea Raids => session.Raids;

    protected ShowdownArea Showdown => session.Showdown;

    protected PeakArea Peak => session.Peak;

    protected MapArea Map => session.Map;

    protected ServerArea Servers => session.Servers;

    protected TeamArea Crew => session.Crew;

    protected SiegeArea Siege => session.Siege;

    protected DungeonArea Dungeons => session.Dungeons;

    protected TreasureArea Treasures => session.Treasures;

    protected HomeBase Home => session.Home;

    protected DesignTables Tables => session.Tables;

    protected ServerClock Clock => session.Clock;

    /// <summary>Sends the area's part of the login state.</summary>
    public virtual void Enter()
    {
    }

    protected void On<T>(Action<T> answer) where T : IMessage<T>, new() => session.On(answer);

    protected void Send(IMessage message) => session.Send(message);

    /// <summary>Does something in a while, if the player is still there: others take a moment for what they do.</summary>
    protected void Later(double seconds, Action deed) => session.Later(seconds, deed);

    /// <summary>How much more the player gets of something thanks to his guild, in percent.</summary>
    protected int BonusOf(GuildBonus kind) => session.BonusOf(kind);

    /// <summary>Adds the player's power up. True if it has changed.</summary>
    protected bool CountPower() => session.CountPower();

    /// <summary>To be called after whatever makes the player stronger or weaker: tells the power if it has changed.</summary>
    protected void TellPower()
    {
        if (CountPower())
        {
            Send(Player.Power);
        }
    }
}

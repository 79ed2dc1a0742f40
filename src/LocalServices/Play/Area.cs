namespace Vantor.LocalServices;

/// <summary>
/// One area of the protocol, for one player who is online: what it tells the client at login, and which requests it
/// answers. A constructor names the requests with <see cref="On"/>.
/// </summary>
internal abstract class Area(Session session)
{
    /// <summary>Leads to the other areas.</summary>
    protected Session Session => session;

    protected PlayerState Player => session.Player;

    protected Purse Purse => session.Purse;

    protected Mails Mails => session.Mails;

    protected Roster Roster => session.Roster;

    protected Rounds Rounds => session.Rounds;

    protected BattleArea Battles => session.Battles;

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

    /// <summary>To be called after whatever makes the player stronger or weaker: tells the power if it has changed.</summary>
    protected void TellPower() => session.TellPower();
}

namespace Vantor.LocalServices;

/// <summary>
/// Base class of the areas. Each answers the client's requests about one feature, such as mail, for one player who is online. The area's constructor
/// registers the handlers of these requests with <see cref="On"/>.
/// </summary>
internal abstract class Area(Session session)
{
    /// <summary>The player's session, which gives access to the other areas.</summary>
    protected Session Session => session;

    protected PlayerState Player => session.Player;

    /// <summary>The player's user id.</summary>
    protected ulong OwnId => Player.Role.UserId;

    /// <summary>Takes prices from the player, gives rewards, and informs the client.</summary>
    protected Purse Purse => session.Purse;

    /// <summary>Writes mail to any player.</summary>
    protected Mails Mails => session.Mails;

    /// <summary>The player's heroes.</summary>
    protected Roster Roster => session.Roster;

    /// <summary>The player's progress in the weekly events.</summary>
    protected EventWeeks EventWeeks => session.EventWeeks;

    protected BattleArea Battles => session.Battles;

    /// <summary>The player's island, with the rules for its buildings.</summary>
    protected IslandRules Island => session.Island;

    protected DesignTables Tables => session.Tables;

    protected ServerClock Clock => session.Clock;

    /// <summary>Called at login. Sends what the client must know about the feature from the start.</summary>
    public virtual void Enter()
    {
    }

    /// <summary>Registers the handler that answers a type of request from the client.</summary>
    protected void On<T>(Action<T> answer) where T : IMessage<T>, new() => session.On(answer);

    protected void Send(IMessage message) => session.Send(message);

    /// <summary>Executes an action after some seconds, if the player is still online.</summary>
    protected void Later(double seconds, Action action) => session.Later(seconds, action);

    /// <summary>Returns the player's bonus of this kind from the guild's technologies, in percent.</summary>
    protected int BonusOf(GuildBonus kind) => session.BonusOf(kind);

    /// <summary>Sends the player's power if it has changed. To be called after everything that makes the player stronger or weaker.</summary>
    protected void SendPower() => session.SendPower();
}

using ChatMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <content>What happens to a player whether he is there or not, and who is known.</content>
public sealed partial class GameServer
{
    /// <summary>Who is online, neighbours excepted.</summary>
    internal IEnumerable<PlayerState> Players => _online.Values.Select(static session => session.Player);

    /// <summary>Gives something to a player who is online; resources go by their type, negated.</summary>
    public void Give(ulong user, int item, int count)
    {
        using (TakeTurn())
        {
            var session = _online[user];
            session.Purse.Gain(new QuestReward { ItemId = item, Num = count });
            _store.Keep(session.Player);
        }
    }

    /// <summary>Puts a mail into the mailbox of a player, online or not. Neighbours don't read theirs.</summary>
    public void Deliver(ulong user, MAIL_INFO mail)
    {
        using (TakeTurn())
        {
            var session = _online.GetValueOrDefault(user);
            if ((session?.Player ?? Stored(user)) is not { } player)
            {
                return;
            }
            var copy = new MAIL_INFO(mail) { Id = ++player.LastMail, SendTime = mail.Battle?.Result.TimeStamp ?? Clock.Seconds, MailStatus = new() };
            player.Mailbox.MailData.Add(copy);
            session?.Send(new MSG_NOTICE_ADD_MAIL { MailData = { copy } });
            _store.Keep(player);
        }
    }

    /// <summary>Changes something about a player, online or not.</summary>
    internal void Change(ulong user, Action<PlayerState> change)
    {
        if ((_online.GetValueOrDefault(user)?.Player ?? Stored(user)) is { } player)
        {
            change(player);
            _store.Keep(player);
        }
    }

    /// <summary>Whether the store may sell this to that player.</summary>
    internal bool Sells(ulong user, int product)
    {
        using (TakeTurn())
        {
            return Deliveries.IsProduct(Tables, product) && (_online.ContainsKey(user) || Stored(user) != null);
        }
    }

    /// <summary>The store has sold something to a player, who gets it now or at the next login.</summary>
    /// <param name="order">Told again, it is still the same purchase.</param>
    internal Sale Deliver(ulong user, string order, int product)
    {
        using (TakeTurn())
        {
            var session = _online.GetValueOrDefault(user);
            if ((session?.Player ?? Stored(user)) is not { } player)
            {
                return Sale.Waits;
            }
            if (player.Orders.TrueForAll(known => known.Number != order))
            {
                if (!Deliveries.IsLeft(Tables, player, product, Clock.Seconds))
                {
                    return Sale.Refused;
                }
                player.Orders.Add(new(order, product) { Time = Clock.Seconds });
                session?.Deliveries.Deliver();
            }
            _store.Keep(player);
            return _store.Commit() ? Sale.Kept : Sale.Waits;
        }
    }

    /// <summary>Brings a player a private message, at once or when he comes. He hears nobody whom he has blocked meanwhile.</summary>
    internal void Whisper(ulong user, TALK_BEAN talk)
    {
        using (TakeTurn())
        {
            if (Find(user)?.Friends.Blocked.Contains(talk.UserId) == true)
            {
                return;
            }
            if (_online.TryGetValue(user, out var session))
            {
                session.Send(new MSG_PUSH_TALK { ChannelType = ChatArea.Private, TalkData = talk });
            }
            else if (Stored(user) is { } player)
            {
                player.WaitingTalks.TalkDatas.Insert(0, talk);
                _store.Keep(player);
            }
        }
    }

    /// <summary>A player, online or not, or a neighbour.</summary>
    internal PlayerState? Find(ulong user) => _online.GetValueOrDefault(user)?.Player ?? Neighbours.Find(user) ?? Stored(user);

    internal bool IsOnline(ulong user) => _online.ContainsKey(user) || (Neighbours.Find(user) != null && SecondsUntilBack(user) == 0);

    /// <summary>How long a neighbour stays away; 0 while he is there.</summary>
    internal long SecondsUntilBack(ulong neighbour) => IsLively ? Neighbours.SecondsUntilBack(neighbour, Clock.Seconds) : 0;

    /// <summary>When a player who isn't there left.</summary>
    internal long LastSeen(PlayerState player) => Neighbours.Find(player.Role.UserId) == null
        ? player.LastOffline
        : Clock.Seconds + SecondsUntilBack(player.Role.UserId) - Neighbours.SecondsAway;

    /// <summary>A player's place among all, by power.</summary>
    internal int PlaceOf(PlayerState player) => Ranking().TakeWhile(other => other != player).Count() + 1;

    /// <summary>All who are there, the strongest first.</summary>
    internal IEnumerable<PlayerState> Ranking() =>
        Neighbours.All.Concat(Players).OrderByDescending(player => player.Power.Power);

    internal bool HasPlayer(string name) =>
        Neighbours.Knows(name) || Players.Any(player => player.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    private PlayerState? Stored(ulong user) => _fighting.GetValueOrDefault(user)?.Player ?? _store.Find(user);
}

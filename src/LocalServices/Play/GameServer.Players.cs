using ChatMsg;
using MailMsg;

namespace Vantor.LocalServices;

/// <content>
/// The part of the game server that finds players, and changes them whether they are online or not. While a method holds a turn (<c>TakeTurn</c>), no
/// other thread changes players.
/// </content>
public sealed partial class GameServer
{
    /// <summary>Players who are online, without the simulated players.</summary>
    internal IEnumerable<PlayerState> Players => _online.Values.Select(static session => session.Player);

    /// <summary>Gives an item to a player who is online.</summary>
    /// <param name="item">Id of the item. A negative id stands for a resource, such as -1 for gold.</param>
    public void GiveItem(ulong user, int item, int count)
    {
        using (TakeTurn())
        {
            var session = _online[user];
            session.Purse.Gain(new QuestReward { ItemId = item, Num = count });
            _store.Save(session.Player);
        }
    }

    /// <summary>
    /// Adds a mail to a player's mailbox, also while the player is offline. A mail without a SendTime is sent now. Does nothing for simulated players.
    /// </summary>
    public void Deliver(ulong user, MAIL_INFO mail)
    {
        using (TakeTurn())
        {
            var session = _online.GetValueOrDefault(user);
            if ((session?.Player ?? FindStored(user)) is not { } player)
            {
                return;
            }
            var copy = new MAIL_INFO(mail) { Id = ++player.LastMail, SendTime = mail.SendTime == 0 ? Clock.Seconds : mail.SendTime, MailStatus = new() };
            player.Mailbox.MailData.Add(copy);
            session?.Send(new MSG_NOTICE_ADD_MAIL { MailData = { copy } });
            _store.Save(player);
        }
    }

    /// <summary>Changes and saves a player's state, also while the player is offline. Does nothing for simulated players.</summary>
    internal void ChangePlayer(ulong user, Action<PlayerState> change)
    {
        using (TakeTurn())
        {
            if ((_online.GetValueOrDefault(user)?.Player ?? FindStored(user)) is { } player)
            {
                change(player);
                _store.Save(player);
            }
        }
    }

    /// <summary>Whether both the player and the product exist. Simulated players don't count.</summary>
    internal bool HasPlayerAndProduct(ulong user, int product)
    {
        using (TakeTurn())
        {
            return Deliveries.IsProduct(Tables, product) && (_online.ContainsKey(user) || FindStored(user) != null);
        }
    }

    /// <summary>Records a purchase that the local store reports. The player gets it now, or at the next login.</summary>
    /// <param name="order">Number of the purchase. A purchase that is reported again isn't delivered again.</param>
    internal OrderResult Deliver(ulong user, string order, int product)
    {
        using (TakeTurn())
        {
            var session = _online.GetValueOrDefault(user);
            if ((session?.Player ?? FindStored(user)) is not { } player)
            {
                // The store has already checked that the player exists. So the saved data can't be read now, and the store must try again.
                return OrderResult.NotSavedYet;
            }
            if (player.Orders.TrueForAll(known => known.Number != order))
            {
                if (!Deliveries.CanBuy(Tables, player, product, Clock.Seconds))
                {
                    return OrderResult.Refused;
                }
                player.Orders.Add(new(order, product) { Time = Clock.Seconds });
                session?.Deliveries.Deliver();
            }
            _store.Save(player);
            return _store.Commit() ? OrderResult.Saved : OrderResult.NotSavedYet;
        }
    }

    /// <summary>Sends a player a private message, now or at the next login. Drops the message if the player has blocked the sender.</summary>
    internal void SendPrivateMessage(ulong user, TALK_BEAN talk)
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
            else if (FindStored(user) is { } player)
            {
                player.WaitingTalks.TalkDatas.Insert(0, talk);
                _store.Save(player);
            }
        }
    }

    /// <summary>Finds a player, also one who is offline, or a simulated player. Returns null if there is none.</summary>
    internal PlayerState? Find(ulong user) => _online.GetValueOrDefault(user)?.Player ?? SimulatedPlayers.Find(user) ?? FindStored(user);

    internal bool IsOnline(ulong user) => _online.ContainsKey(user) || (SimulatedPlayers.Find(user) != null && SecondsUntilOnline(user) == 0);

    /// <summary>Returns the seconds until a simulated player is online again; 0 if the player is online now.</summary>
    internal long SecondsUntilOnline(ulong simulatedPlayer) => AreSimulatedPlayersActive ? SimulatedPlayers.SecondsUntilOnline(simulatedPlayer, Clock.Seconds) : 0;

    /// <summary>Returns when an offline player has left. Simulated players leave a fixed time before their next return.</summary>
    internal long LastSeen(PlayerState player) => SimulatedPlayers.Find(player.Role.UserId) == null
        ? player.LastOnline
        : Clock.Seconds + SecondsUntilOnline(player.Role.UserId) - SimulatedPlayers.SecondsOffline;

    /// <summary>Returns a player's rank by power, from 1.</summary>
    internal int PowerRankOf(PlayerState player) => Ranking().TakeWhile(other => other != player).Count() + 1;

    /// <summary>Returns the simulated players and all players who are online, the strongest first.</summary>
    internal IEnumerable<PlayerState> Ranking() =>
        SimulatedPlayers.All.Concat(Players).OrderByDescending(player => player.Power.Power);

    /// <summary>Whether any player has this name, also one who is offline, or a simulated player. Upper and lower case don't matter.</summary>
    internal bool HasPlayer(string name) =>
        SimulatedPlayers.HasName(name) || _store.Players.Any(user => Find(user)?.Role.Name.Equals(name, StringComparison.OrdinalIgnoreCase) == true);

    /// <summary>Returns a player who is offline, or null. Players who have left during a battle are still in memory.</summary>
    private PlayerState? FindStored(ulong user) => _leftInBattle.GetValueOrDefault(user)?.Player ?? _store.Find(user);
}

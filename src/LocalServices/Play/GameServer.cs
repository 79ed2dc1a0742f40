using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Lets players in and keeps their state. All that happens to players happens one thing at a time, and is kept as a whole before
/// anyone hears of it: on a full disk all wait, until there is room again.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>Where the <see cref="ClockMark"/> is kept.</summary>
    internal const string ClockFile = "clock";

    private readonly Lock _gate = new();
    private readonly Dictionary<ulong, Session> _online = [];

    /// <summary>Who has left in the middle of a battle. He can come back into it as long as its time isn't over.</summary>
    private readonly Dictionary<ulong, Session> _fighting = [];
    private readonly Tickets _tickets;
    private readonly PlayerStore _store;
    private readonly ITimer _timer;
    private int _turns;
    private int _beats;

    /// <summary>Nothing is written any more: the folder may belong to another game.</summary>
    private bool _isClosed;

    internal GameServer(Tickets tickets, PlayerStore store, DesignTables tables, ServerClock clock, ReportStore reports, AccountServices accounts, Action<string> log)
    {
        _tickets = tickets;
        _store = store;
        Tables = tables;
        Clock = clock;
        Reports = reports;
        Accounts = accounts;
        Log = log;
        Guilds = new Guilds(this, store);
        Chat = new ChatRoom(this, store);
        Map = new WorldMap(this, store);
        Teams = new Teams(this, store);
        var beat = TimeSpan.FromMilliseconds(100);
        _timer = clock.Every(beat, DoWhatIsDue);
    }

    /// <summary>Hears every request of every player, before it is answered, on the player's own thread.</summary>
    public event Action<MsgTypes, byte[]>? Received;

    /// <summary>The neighbours also talk when nobody has spoken to them, and sail about and fight at sea.</summary>
    public bool IsLively { get; set; }

    /// <summary>Newcomers are led through their first evening. Otherwise they count as having seen it all.</summary>
    public bool HasTutorial { get; set; } = true;

    public DesignTables Tables { get; }

    /// <summary>How many players are online.</summary>
    public int PlayerCount => _online.Count;

    internal ServerClock Clock { get; }

    internal ReportStore Reports { get; }

    internal AccountServices Accounts { get; }

    internal Action<string> Log { get; }

    /// <summary>For what is no trouble.</summary>
    internal Action<string> Note { get; init; } = static _ => { };

    internal Neighbours Neighbours { get; } = new();

    internal ChatRoom Chat { get; }

    internal Guilds Guilds { get; }

    internal WorldMap Map { get; }

    internal Teams Teams { get; }

    /// <summary>Tells every player who is online.</summary>
    public void Send(IMessage message)
    {
        using (TakeTurn())
        {
            foreach (var session in _online.Values)
            {
                session.Send(message);
            }
        }
    }

    /// <summary>Tells one player, if he is there.</summary>
    internal void Tell(ulong user, IMessage message) => _online.GetValueOrDefault(user)?.Send(message);

    /// <summary>The captain behind whom a player sails has attacked a monster. True if the player fights along.</summary>
    internal bool LetFightAlong(ulong user, ulong captain, Monster monster) => _online.GetValueOrDefault(user)?.Hunts.FightAlong(captain, monster) == true;

    /// <summary>The player is here, or has been until now.</summary>
    internal void NoteStay(PlayerState player)
    {
        player.LastOffline = Clock.Seconds;
        _store.Keep(ClockFile, Clock.Mark);
    }

    public void Dispose()
    {
        _timer.Dispose();
        using (TakeTurn())
        {
            foreach (var session in _online.Values.ToArray())
            {
                Leave(session);
            }
            EndBattles(static _ => true);
            _store.Commit();
            _isClosed = true;
        }
    }

    /// <summary>Does something of which a failure concerns nothing else.</summary>
    internal void Attempt(Action deed, object name)
    {
        try
        {
            deed();
        }
        catch (Exception error)
        {
            Log($"{name}: {error}");
        }
    }

    /// <summary>A client without a good ticket is sent away: it begins anew at the login server.</summary>
    internal void Serve(ClientLine line)
    {
        var (id, payload) = line.Receive();
        if (id != (int)MsgTypes._MSG_CLIENT_LOGINTOG)
        {
            return;
        }
        var login = MSG_CLIENT_LOGINTOG.Parser.ParseFrom(payload);
        if (_tickets.Take(login.UserId, login.CheckOutText.Span) is not { } key)
        {
            return;
        }
        line.Encipher(key);
        var session = Begin(login.UserId, line);
        try
        {
            Do(session, session.Enter);
            while (true)
            {
                var request = line.Receive();
                Do(session, () =>
                {
                    Received?.Invoke((MsgTypes)request.Id, request.Payload);
                    session.Answer(request.Id, request.Payload);
                });
            }
        }
        finally
        {
            Leave(session);
        }
    }

    /// <summary>Does something for a player, unless he has come in anew while it waited for its turn, or the server has ended: what is kept is newer.</summary>
    internal void Do(Session session, Action deed)
    {
        using (TakeTurn())
        {
            if (!_isClosed && IsHere(session))
            {
                deed();
                _store.Keep(session.Player);
            }
        }
    }

    private Turn TakeTurn()
    {
        _gate.Enter();
        _turns++;
        return new Turn(this);
    }

    private void EndTurn()
    {
        try
        {
            if (--_turns > 0 || _isClosed)
            {
                return;
            }
            var isKept = _store.Commit();
            foreach (var session in _online.Values)
            {
                if (isKept)
                {
                    session.Flush();
                }
                else
                {
                    _store.AskForRoom();
                }
            }
        }
        finally
        {
            _gate.Exit();
        }
    }

    /// <summary>Only one beat waits for its turn. While a long message goes out, they would take up all threads, also those with which the client reads it.</summary>
    private void DoWhatIsDue()
    {
        if (Interlocked.Exchange(ref _beats, 1) != 0)
        {
            return;
        }
        try
        {
            using (TakeTurn())
            {
                if (_isClosed)
                {
                    return;
                }
                Attempt(Map.DoWhatIsDue, "sea");
                Attempt(Guilds.DoWhatIsDue, "guilds");
                Attempt(() => EndBattles(static session => !session.Battles.IsUnderWay), "battles");
                foreach (var session in _online.Values.Where(static session => session.DoWhatIsDue()))
                {
                    _store.Keep(session.Player);
                }
            }
        }
        finally
        {
            _beats = 0;
        }
    }

    /// <summary>A player who comes in anew, from a lost connection or another window, takes the place of the earlier stay.</summary>
    internal Session Begin(ulong user, ClientLine line)
    {
        using (TakeTurn())
        {
            if (_online.TryGetValue(user, out var earlier))
            {
                earlier.Close();
                Leave(earlier);
            }
            Tables.Refresh();
            var session = _online[user] = new Session(this, line, Stored(user) ?? Newcomer.Create(user, Tables, Clock.Seconds));
            if (_fighting.Remove(user, out var left))
            {
                left.HandOver(session);
            }
            return session;
        }
    }

    private bool IsHere(Session session) => _online.GetValueOrDefault(session.Player.Role.UserId) == session;

    internal void Leave(Session session)
    {
        using (TakeTurn())
        {
            var user = session.Player.Role.UserId;
            if (IsHere(session))
            {
                if (session.Battles.IsUnderWay)
                {
                    _fighting[user] = session;
                }
                else
                {
                    Attempt(session.Battles.Abandon, "battle");
                }
                _online.Remove(user);
                NoteStay(session.Player);
                _store.Keep(session.Player);
            }
        }
    }

    /// <summary>The battles of those who haven't come back in time are lost.</summary>
    private void EndBattles(Func<Session, bool> isLost)
    {
        foreach (var (user, session) in _fighting.Where(one => isLost(one.Value)).ToList())
        {
            Attempt(session.Battles.Abandon, "battle"); // while he is still known: his report comes by mail
            _fighting.Remove(user);
            _store.Keep(session.Player);
        }
    }

    /// <summary>One thing that happens, with all that it brings about.</summary>
    private readonly ref struct Turn(GameServer server)
    {
        public void Dispose() => server.EndTurn();
    }
}

using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Accepts players, answers their requests, and saves their state. All changes happen in turns, one at a time. Each turn is saved as a whole before any
/// client is told about it. While the disk is full, all players have to wait.
/// </summary>
public sealed partial class GameServer : IDisposable
{
    /// <summary>Name of the file with the saved state of the clock.</summary>
    internal const string ClockFile = "clock";

    private readonly Lock _gate = new();

    /// <summary>Sessions of the players who are online, by user id.</summary>
    private readonly Dictionary<ulong, Session> _online = [];

    /// <summary>Sessions of players who have left during a battle. They can return to it until its time is over.</summary>
    private readonly Dictionary<ulong, Session> _leftInBattle = [];
    private readonly Tickets _loginTickets;
    private readonly PlayerStore _store;
    private readonly ITimer _timer;

    /// <summary>Number of turns that haven't ended. A turn can begin within another one. Changes are saved when the outermost turn ends.</summary>
    private int _turnDepth;

    /// <summary>1 while <see cref="UpdateAll"/> is running, otherwise 0.</summary>
    private int _isTimerRunning;

    /// <summary>When the last turn began, in milliseconds of the server clock.</summary>
    private long _lastTurn;

    /// <summary>Whether the server is closed. It then saves nothing more, because another game may already use the folder.</summary>
    private bool _isClosed;

    internal GameServer(Tickets tickets, PlayerStore store, DesignTables tables, ServerClock clock, ReportStore reports, AccountServices accounts, Action<string> log)
    {
        _loginTickets = tickets;
        _store = store;
        Tables = tables;
        Clock = clock;
        Reports = reports;
        Accounts = accounts;
        Log = log;
        Guilds = new Guilds(this, store);
        Chat = new ChatRooms(this, store);
        Map = new WorldMap(this, store);
        Teams = new Teams(this, store);
        var interval = TimeSpan.FromMilliseconds(100);
        _timer = clock.Every(interval, UpdateAll);
    }

    /// <summary>Raised for every player's requests before they are answered, on that player's own thread.</summary>
    public event Action<MsgTypes, byte[]>? Received;

    /// <summary>Whether simulated players act by themselves: go offline, chat, raid, form teams, sail and fight. In guilds, they always do.</summary>
    public bool AreSimulatedPlayersActive { get; set; }

    /// <summary>Whether new players get the tutorial. Otherwise it counts as completed.</summary>
    public bool HasTutorial { get; set; } = true;

    public DesignTables Tables { get; }

    /// <summary>Number of players who are online.</summary>
    public int PlayerCount => _online.Count;

    /// <summary>The language of the player who is online; English if there is none. For web pages whose address doesn't contain the player.</summary>
    internal uint PlayerLanguage
    {
        get
        {
            using (TakeTurn())
            {
                return _online.Values.FirstOrDefault()?.Player.Role.Language ?? Phrase.English;
            }
        }
    }

    internal ServerClock Clock { get; }

    internal ReportStore Reports { get; }

    internal AccountServices Accounts { get; }

    /// <summary>Called with messages about problems.</summary>
    internal Action<string> Log { get; }

    /// <summary>Called with messages for developers that don't report a problem.</summary>
    internal Action<string> LogInfo { get; init; } = static _ => { };

    internal SimulatedPlayers SimulatedPlayers { get; } = new();

    internal ChatRooms Chat { get; }

    internal Guilds Guilds { get; }

    internal WorldMap Map { get; }

    internal Teams Teams { get; }

    /// <summary>Sends a message to all players who are online.</summary>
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

    /// <summary>Sends a message to a player. Does nothing if the player is offline.</summary>
    internal void Tell(ulong user, IMessage message) => _online.GetValueOrDefault(user)?.Send(message);

    /// <summary>Takes a player into the captain's battle against a monster. Returns false if the player is offline or can't fight now.</summary>
    internal bool LetJoinBattle(ulong user, ulong captain, Monster monster) => _online.GetValueOrDefault(user)?.Monsters.JoinBattle(captain, monster) == true;

    /// <summary>
    /// Stores the current time, the player's rank and today's rankings in the player's state. The caller must save the player's state. Also saves the
    /// state of the server clock for the next start.
    /// </summary>
    internal void UpdateLastOnline(PlayerState player)
    {
        player.LastOnline = Clock.Seconds;
        player.PowerRankWhenLastOnline = PowerRankOf(player);
        player.PowerRankings =
        [
            player.GetPowerRankingBefore(Clock.Today),
            new(Clock.Today, [.. Ranking().Select(static other => other.Role.UserId)], [.. Guilds.All.Where(static guild => guild.IsEstablished).Select(static guild => guild.Info.Id)]),
        ];
        _store.Save(ClockFile, Clock.State);
    }

    public void Dispose()
    {
        _timer.Dispose();
        using (TakeTurn())
        {
            foreach (var session in _online.Values.ToArray())
            {
                EndSession(session);
            }
            EndBattles(static _ => true);
            _store.Commit();
            _isClosed = true;
        }
    }

    /// <summary>Executes an action. If the action throws an exception, it is logged, and the caller continues.</summary>
    /// <param name="name">What the action belongs to, for the log.</param>
    internal void RunSafely(Action action, object name)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log($"{name}: {error}");
        }
    }

    /// <summary>Serves a client until it disconnects. A client without a valid ticket is disconnected at once.</summary>
    internal void Serve(ClientConnection connection)
    {
        var (id, payload) = connection.Receive();
        if (id != (int)MsgTypes._MSG_CLIENT_LOGINTOG)
        {
            return;
        }
        var login = MSG_CLIENT_LOGINTOG.Parser.ParseFrom(payload);
        if (_loginTickets.Accept(login.UserId, login.CheckOutText.Span) is not { } key)
        {
            return;
        }
        connection.StartEncryption(key);
        var session = BeginSession(login.UserId, connection);
        try
        {
            RunFor(session, session.Enter);
            while (true)
            {
                var request = connection.Receive();
                RunFor(session, () =>
                {
                    Received?.Invoke((MsgTypes)request.Id, request.Payload);
                    session.Answer(request.Id, request.Payload);
                });
            }
        }
        finally
        {
            EndSession(session);
        }
    }

    /// <summary>
    /// Executes an action for a player and saves the player. Does nothing if the player has logged in anew, or the server is closed: by then, newer data
    /// has been saved.
    /// </summary>
    internal void RunFor(Session session, Action action)
    {
        using (TakeTurn())
        {
            if (!_isClosed && IsCurrent(session))
            {
                action();
                _store.Save(session.Player);
            }
        }
    }

    /// <summary>Waits until no other thread changes players, then begins a turn. It ends when the result is disposed.</summary>
    internal Turn TakeTurn()
    {
        _gate.Enter();
        if (_turnDepth++ == 0)
        {
            PostponeBattles(); // must come before everything that checks or sets their times
        }
        return new Turn(this);
    }

    /// <summary>Saves all changes, and sends the waiting messages. If the disk is full, the messages wait until the changes are saved.</summary>
    private void EndTurn()
    {
        try
        {
            if (--_turnDepth > 0 || _isClosed)
            {
                return;
            }
            if (_store.Commit())
            {
                foreach (var session in _online.Values)
                {
                    session.Flush();
                }
            }
            else if (_online.Count > 0)
            {
                _store.ReportFullDisk();
            }
        }
        finally
        {
            _gate.Exit();
        }
    }

    /// <summary>
    /// Updates the world map, the guilds, the battles and the players. Does nothing if an earlier call hasn't finished: waiting calls could occupy the
    /// whole thread pool.
    /// </summary>
    private void UpdateAll()
    {
        if (Interlocked.Exchange(ref _isTimerRunning, 1) != 0)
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
                RunSafely(Map.Update, "world map");
                RunSafely(Guilds.Update, "guilds");
                RunSafely(() => EndBattles(static session => !session.Battles.IsUnderWay), "battles");
                foreach (var session in _online.Values.Where(static session => session.Update())) // true if the player may have changed
                {
                    _store.Save(session.Player);
                }
            }
        }
        finally
        {
            _isTimerRunning = 0;
        }
    }

    /// <summary>
    /// Lets running battles continue where they were if the server has stood still, for example because the device was asleep. In a battle, such a pause
    /// counts as one second.
    /// </summary>
    private void PostponeBattles()
    {
        const int maxStep = 1000; // in milliseconds; not 0, because battles on a slow server would never end
        var now = Clock.Milliseconds;
        var pause = now - _lastTurn - maxStep;
        _lastTurn = now;
        if (pause > 0)
        {
            foreach (var session in _online.Values.Concat(_leftInBattle.Values))
            {
                session.Battles.Current?.Postpone(pause);
            }
        }
    }

    /// <summary>Begins a player's session. If the player is already online, the earlier session ends.</summary>
    internal Session BeginSession(ulong user, ClientConnection connection)
    {
        using (TakeTurn())
        {
            if (_online.TryGetValue(user, out var earlier))
            {
                earlier.Close();
                EndSession(earlier);
            }
            Tables.Refresh();
            var session = _online[user] = new Session(this, connection, FindStored(user) ?? Newcomer.Create(user, Tables, Clock.Seconds));
            if (_leftInBattle.Remove(user, out var sessionWithBattle))
            {
                sessionWithBattle.HandOverBattle(session);
            }
            return session;
        }
    }

    private bool IsCurrent(Session session) => _online.GetValueOrDefault(session.Player.Role.UserId) == session;

    /// <summary>Ends a player's session. After a lost connection during a battle, the player can still return to the battle.</summary>
    internal void EndSession(Session session)
    {
        using (TakeTurn())
        {
            var user = session.Player.Role.UserId;
            if (IsCurrent(session))
            {
                if (session.Battles.IsUnderWay)
                {
                    _leftInBattle[user] = session;
                }
                else
                {
                    RunSafely(session.Battles.Abandon, "battle"); // a battle that hasn't started, or whose time is over
                }
                UpdateLastOnline(session.Player); // must come first, because only players in _online have a rank
                _online.Remove(user);
                _store.Save(session.Player);
            }
        }
    }

    /// <summary>Ends battles of players who have left during them. These battles count as defeats.</summary>
    /// <param name="mustEnd">Whether to end the battle of a session.</param>
    private void EndBattles(Func<Session, bool> mustEnd)
    {
        foreach (var (user, session) in _leftInBattle.Where(entry => mustEnd(entry.Value)).ToList())
        {
            RunSafely(session.Battles.Abandon, "battle"); // before the session is removed, since it still gets the mail with the report
            _leftInBattle.Remove(user);
            _store.Save(session.Player);
        }
    }

    /// <summary>One turn. At its end, all changes are saved and the clients are told about them.</summary>
    internal readonly ref struct Turn(GameServer server)
    {
        public void Dispose() => server.EndTurn();
    }
}

using ArenaMsg;
using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>A player's stay on the game server, from login to logout.</summary>
internal sealed class Session
{
    /// <summary>Handlers of requests, by the request's id. The argument is the payload.</summary>
    private readonly Dictionary<int, Action<byte[]>> _handlers = [];

    /// <summary>Handlers that get a request before those in <see cref="_handlers"/>, by the request's id. They return whether they have answered it.</summary>
    private readonly Dictionary<int, Func<byte[], bool>> _interceptors = [];

    /// <summary>Actions to execute later, with their times in milliseconds of the server clock.</summary>
    private readonly PriorityQueue<Action, long> _delayed = new();

    /// <summary>Objects that each answer the requests of one feature.</summary>
    private readonly Area[] _areas;
    private readonly GameServer _server;
    private readonly ClientConnection _connection;

    /// <summary>
    /// Whether the login has begun to send the player's state. Earlier messages are dropped, because this state includes their changes.
    /// </summary>
    private bool _hasEntered;

    /// <summary>The player's new session, if the player has returned to a battle after a lost connection.</summary>
    private Session? _next;

    public Session(GameServer server, ClientConnection connection, PlayerState player)
    {
        _server = server;
        _connection = connection;
        Player = player;
        player.Role.Resource.Add(new long[Math.Max(0, (int)ResourceType.RT_Max - player.Role.Resource.Count)]); // an update may have added kinds of resources
        Purse = new Purse(this);
        Mails = new Mails(this, server.Deliver);
        Reports = new Reports(this);
        PlayerLevel = new PlayerLevel(this);
        Roster = new Roster(this);
        Offers = new Offers(this);
        EventWeeks = new EventWeeks(this);
        Deliveries = new Deliveries(this);
        Island = new IslandRules(player, server.Tables, server.Clock);

        Construction = new ConstructionArea(this); // created before the others, because FriendArea subscribes to its event

        // In the order in which the client needs their login state: the island before the heroes who guard it.
        _areas =
        [
            new LoginArea(this),
            new RoleArea(this, server.HasPlayer), // the player's name and resources
            new LooksArea(this), // the player's portrait and the island's look
            new IslandArea(this),
            new HeroArea(this),
            new ProfileArea(this, server.PowerRankOf),
            new PowerRankingArea(this, server),
            new LeagueArea(this, server),
            new ExpeditionArea(this),
            new ItemArea(this),
            new DrawArea(this), // card draws
            new GuideArea(this, server),
            Quests = new QuestArea(this),
            new OrderArea(this), // kingdom orders
            new FeatsArea(this),
            Showdown = new ShowdownArea(this, server),
            Raids = new RaidArea(this, server),
            Peak = new PeakArea(this, server),
            new RaidDefenceArea(this, server),
            new ArenaRewardArea(this),
            new ArenaRankingArea(this, server),
            Boxes = new RewardBoxArea(this),
            new CheckInArea(this),
            new RewardArea(this), // rewards for the time since the first login, and for the first top-up
            new BulletinArea(this),
            Events = new EventArea(this),
            new TopUpArea(this),
            DrawGifts = new DrawGiftArea(this),
            new FundArea(this), // investments that pay back gems every day
            new LegendArea(this), // the legends event, in which heroes offer to join
            GuestHeroes = new GuestArea(this),
            HeroGifts = new HeroGiftArea(this),
            new NewcomerRankingArea(this, server),
            new AdvertArea(this),
            new MallArea(this),
            new CardArea(this), // the weekly and the monthly card
            new ShopArea(this),
            Passes = new PassArea(this),
            RaidPass = new RaidPassArea(this),
            PeakPass = new PeakPassArea(this),
            LevelGifts = new LevelGiftArea(this),
            new GuildArea(this, server),
            new DivinationArea(this, server.Guilds),
            new WishArea(this, server),
            new MailArea(this, server),
            new FriendArea(this, server),
            new ChatArea(this, server),
            Construction,
            new HarvestArea(this),
            new LayoutArea(this),
            Dungeons = new DungeonArea(this, server),
            new OtherPlayerArea(this, server),
            new DuelArea(this, server),
            Battles = new BattleArea(this, server),
            new HomelandDefenceArea(this),
            Map = new MapArea(this, server),
            Siege = new SiegeArea(this, server),
            Monsters = new MonsterArea(this, server),
            Servers = new ServerArea(this, server),
            Teams = new TeamArea(this, server),
            Borderland = new BorderlandArea(this, server),
            new GuildBossArea(this, server),
            new GuildHuntArea(this, server),
            Treasures = new TreasureArea(this, server),
            new DeveloperArea(this, server),
        ];
    }

    public PlayerState Player { get; }

    public Purse Purse { get; }

    public Mails Mails { get; }

    /// <summary>Sends the player reports of battles against others.</summary>
    public Reports Reports { get; }

    /// <summary>Raises the player's level when the player has gained enough experience.</summary>
    public PlayerLevel PlayerLevel { get; }

    /// <summary>The player's heroes.</summary>
    public Roster Roster { get; }

    /// <summary>Gifts that are offered for sale for a short time, triggered by something in the game.</summary>
    public Offers Offers { get; }

    /// <summary>The player's progress in the weekly events.</summary>
    public EventWeeks EventWeeks { get; }

    /// <summary>Gives the player what was bought in the store.</summary>
    public Deliveries Deliveries { get; }

    /// <summary>The activity pass. <see cref="RaidPass"/> and <see cref="PeakPass"/> are other passes.</summary>
    public PassArea Passes { get; }

    public RaidPassArea RaidPass { get; }

    public PeakPassArea PeakPass { get; }

    /// <summary>Gifts for card draws in the player's first days.</summary>
    public DrawGiftArea DrawGifts { get; }

    /// <summary>Heroes that the player invites for some days.</summary>
    public GuestArea GuestHeroes { get; }

    /// <summary>Weekly gifts for players who have certain heroes.</summary>
    public HeroGiftArea HeroGifts { get; }

    public LevelGiftArea LevelGifts { get; }

    public BattleArea Battles { get; }

    public RaidArea Raids { get; }

    public ShowdownArea Showdown { get; }

    public PeakArea Peak { get; }

    /// <summary>Returns the area for a kind of arena: the showdown, the Peak Arena, or raids.</summary>
    public ArenaArea ArenaOf(EM_ARENA_TYPE kind) => kind switch
    {
        EM_ARENA_TYPE.EArenaShowdown => Showdown,
        EM_ARENA_TYPE.EArenaPeak => Peak,
        _ => Raids,
    };

    public MapArea Map { get; }

    /// <summary>The simulated servers between which the player can move the island.</summary>
    public ServerArea Servers { get; }

    public TeamArea Teams { get; }

    /// <summary>The boxes that the player has won in raids and in the Peak Arena.</summary>
    public RewardBoxArea Boxes { get; }

    public ConstructionArea Construction { get; }

    public SiegeArea Siege { get; }

    public MonsterArea Monsters { get; }

    public QuestArea Quests { get; }

    public EventArea Events { get; }

    public TreasureArea Treasures { get; }

    public DungeonArea Dungeons { get; }

    public BorderlandArea Borderland { get; }

    public IslandRules Island { get; }

    /// <summary>
    /// The player's request that is being answered, for the log; "delayed action" for what <see cref="Later"/> executes. Null for other causes.
    /// </summary>
    public object? Cause { get; private set; }

    /// <summary>Whether other players can start a battle with the player.</summary>
    public bool IsFree => Map.IsPlayerOnMap && !Battles.IsBusy && !Peak.IsSearching && !Borderland.IsSearching;

    /// <summary>Whether the player is in a battle, a dungeon or on a separate map, and so can't be invited now.</summary>
    public bool IsInBattleOrDungeon => Battles.IsBusy || Dungeons.IsOpen || Array.Exists(_areas, static area => area is SeparateMapArea { IsOpen: true });

    public DesignTables Tables => _server.Tables;

    public ServerClock Clock => _server.Clock;

    /// <summary>Registers the handler that answers a type of request.</summary>
    public void On<T>(Action<T> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        _handlers.Add((int)MsgBinding.IdOf(typeof(T)), payload => answer(parser.ParseFrom(payload)));
    }

    /// <summary>Registers a handler that gets a type of request first, and can answer it instead of the usual handler.</summary>
    /// <param name="answer">Returns whether it has answered the request.</param>
    public void Intercept<T>(Func<T, bool> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        var id = (int)MsgBinding.IdOf(typeof(T));
        var earlier = _interceptors.GetValueOrDefault(id);
        _interceptors[id] = payload => earlier?.Invoke(payload) == true || answer(parser.ParseFrom(payload));
    }

    /// <summary>Sends a message to the client as soon as all changes are saved.</summary>
    public void Send(IMessage message)
    {
        if (_next != null)
        {
            _next.Send(message);
        }
        else if (_hasEntered)
        {
            _connection.Add(message);
        }
    }

    /// <summary>Sends a message at once, without waiting until changes are saved.</summary>
    public void SendAtOnce(IMessage message) => TrySend(() => _connection.Send(message));

    /// <summary>Sends all waiting messages. To be called when all changes are saved.</summary>
    public void Flush() => TrySend(_connection.Flush);

    /// <summary>Logs the player in: corrects the saved state, and sends it to the client.</summary>
    public void Enter()
    {
        var hasDeliveries = false;
        // If the device's clock was ahead, saved times can lie in the future.
        Player.Registered = Clock.LimitToNow(Player.Registered);
        Player.CorrectLimitedPeriods(Clock.Seconds); // such as the hire of a builder
        _server.RunSafely(Roster.SetAsideUnknownHeroes, Roster);
        _server.RunSafely(PlayerLevel.LimitToTable, PlayerLevel);
        _server.RunSafely(_server.Guilds.LimitLevels, _server.Guilds);
        _server.RunSafely(() => hasDeliveries = Deliveries.Deliver(), Deliveries);
        _server.RunSafely(GuestHeroes.RemoveExpiredGuests, GuestHeroes);
        _hasEntered = true;
        Player.Logins++;
        _server.SimulatedPlayers.AdaptStrengthTo(_server.Players, Tables);
        foreach (var simulatedPlayer in _server.SimulatedPlayers.All)
        {
            _server.Map.UpdatePlayer(simulatedPlayer);
        }
        var completedUpgrades = Island.CompleteUpgrades();
        Island.RaiseBuildingsToCoreLevel();
        Send(new MSG_GAMESERVER_LOGINRESP
        {
            UserId = Player.Role.UserId,
            ServerTime = Clock.Milliseconds,
            TimeZone = ServerClock.TimeZone,
            LastOfflineTm = Player.LastOnline,
            RegisterTm = Player.Registered,
        });
        foreach (var area in _areas)
        {
            _server.RunSafely(area.Enter, area); // an error in one area mustn't keep the player from logging in
        }
        _server.RunSafely(() => Construction.RewardUpgrades(completedUpgrades), Construction);
        if (hasDeliveries)
        {
            const int purchaseText = 686020;
            const int purchaseArrivedText = 686021;
            Mails.Send(purchaseText, purchaseArrivedText);
        }
        SaveLastOnlineRegularly();
    }

    /// <summary>Logs a message about the player for developers. Problems are logged with <see cref="GameServer.Log"/> instead.</summary>
    public void LogInfo(string message) => _server.LogInfo($"player {Player.Role.UserId}: {message}");

    /// <summary>Returns the player's bonus of this kind from the guild's technologies, in percent.</summary>
    public int BonusOf(GuildBonus kind) => _server.Guilds.BonusOf(Player.Role.UserId, kind);

    /// <summary>Updates the player's power, and the best rank so far. Returns whether the power has changed.</summary>
    public bool UpdatePower()
    {
        var power = Player.Power;
        var before = power.Power;
        power.BuildingPower = (ulong)Island.Power();
        power.HeroPower = (ulong)Roster.Power();
        power.Power = power.HeroPower + power.SoldierPower + power.BuildingPower;
        if (_hasEntered) // before that, the simulated players haven't been adapted to the player's strength, so the rank would be wrong
        {
            var rank = _server.PowerRankOf(Player);
            Player.BestPowerRank = Player.BestPowerRank == 0 ? rank : Math.Min(rank, Player.BestPowerRank);
        }
        return power.Power != before;
    }

    /// <summary>Sends the player's power if it has changed.</summary>
    public void SendPower()
    {
        if (UpdatePower())
        {
            Send(Player.Power);
        }
    }

    /// <summary>Answers a request. An error in it affects nothing else.</summary>
    public void Answer(int id, byte[] payload)
    {
        if (!_handlers.TryGetValue(id, out var answer))
        {
            _server.Log($"no area answers the request {(MsgTypes)id}");
            return;
        }
        RunAction(() =>
        {
            if (!_interceptors.TryGetValue(id, out var first) || !first(payload))
            {
                answer(payload);
            }
        }, (MsgTypes)id);
    }

    /// <summary>Executes an action after some seconds, if the player is still online.</summary>
    public void Later(double seconds, Action action)
    {
        if (_next != null)
        {
            _next.Later(seconds, action);
        }
        else
        {
            _delayed.Enqueue(action, Clock.Milliseconds + (long)(seconds * 1000));
        }
    }

    /// <summary>Hands a battle over to the player's next session, after a lost connection.</summary>
    public void HandOverBattle(Session next)
    {
        _next = next;
        next.Battles.TakeOver(Battles);
    }

    /// <summary>
    /// Updates the player's battle and map, and executes delayed actions whose time has come. Returns whether the player's state may have changed.
    /// </summary>
    public bool Update()
    {
        var hasChanged = false;
        _server.RunSafely(() => hasChanged = Battles.Update(), "battle");
        _server.RunSafely(Map.Update, "map");
        while (_delayed.TryPeek(out var action, out var time) && time <= Clock.Milliseconds)
        {
            _delayed.Dequeue();
            RunAction(action, "delayed action");
            hasChanged = true;
        }
        return hasChanged;
    }

    /// <summary>Disconnects the client.</summary>
    public void Close() => _connection.Dispose();

    /// <summary>Saves the player's last time online every few minutes, so that it is known even after a crash.</summary>
    private void SaveLastOnlineRegularly()
    {
        const int pause = 300; // in seconds
        Later(pause, () =>
        {
            _server.UpdateLastOnline(Player);
            SaveLastOnlineRegularly();
        });
    }

    /// <summary>
    /// Sends messages. If the client has disconnected, closes the connection. The server notices the loss when it next reads from the connection.
    /// </summary>
    private void TrySend(Action send)
    {
        try
        {
            send();
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            Close();
        }
    }

    /// <summary>Executes an action, then tells the client about the quests that it has advanced.</summary>
    /// <param name="name">Name of the action in the log.</param>
    private void RunAction(Action action, object name)
    {
        Cause = name;
        _server.RunSafely(
            () =>
            {
                action();
                Quests.TellProgress();
            },
            name);
        Cause = null;
    }
}

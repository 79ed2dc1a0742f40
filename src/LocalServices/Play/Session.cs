using ArenaMsg;
using LoginMsg;

namespace Vantor.LocalServices;

/// <summary>One player's stay on the game server.</summary>
internal sealed class Session
{
    private readonly Dictionary<int, Action<byte[]>> _answers = [];
    private readonly Dictionary<int, Func<byte[], bool>> _before = [];
    private readonly PriorityQueue<Action, long> _later = new();
    private readonly Area[] _areas;
    private readonly GameServer _server;
    private readonly ClientLine _line;

    /// <summary>Before that nothing is told: the states of all areas come first.</summary>
    private bool _isIn;

    /// <summary>The player has come back: what a battle that began in this stay still brings goes there.</summary>
    private Session? _next;

    public Session(GameServer server, ClientLine line, PlayerState player)
    {
        _server = server;
        _line = line;
        Player = player;
        player.Role.Resource.Add(new long[Math.Max(0, (int)ResourceType.RT_Max - player.Role.Resource.Count)]); // there are more kinds since he was kept
        Purse = new Purse(this);
        Mails = new Mails(this, server.Deliver);
        Reports = new Reports(this);
        Career = new Career(this);
        Roster = new Roster(this);
        Offers = new Offers(this);
        Rounds = new Rounds(this);
        Deliveries = new Deliveries(this);
        Home = new HomeBase(player, server.Tables, server.Clock);

        Construction = new ConstructionArea(this); // friends hear from the beginning of what is built

        // In the order in which the client needs their login state: the base before the heroes who guard it.
        _areas =
        [
            new EntryArea(this),
            new RoleArea(this, server.HasPlayer),
            new LooksArea(this),
            new HomeArea(this),
            new HeroArea(this),
            new ProfileArea(this, server.PlaceOf),
            new RankArea(this, server),
            new LeagueArea(this, server),
            new ExpeditionArea(this),
            new ItemArea(this),
            new DrawArea(this),
            new GuideArea(this, server),
            Quests = new QuestArea(this),
            new OrderArea(this),
            new FeatsArea(this),
            Showdown = new ShowdownArea(this, server),
            Raids = new RaidArea(this, server),
            Peak = new PeakArea(this, server),
            new RaidersArea(this, server),
            new AwardArea(this),
            new StandingsArea(this, server),
            Boxes = new RewardBoxArea(this),
            new ActivityArea(this),
            new RewardArea(this),
            new BulletinArea(this),
            Events = new EventArea(this),
            new TopUpArea(this),
            Summons = new SummonArea(this),
            new FundArea(this),
            new LegendArea(this),
            GuestHeroes = new GuestArea(this),
            HeroGifts = new HeroGiftArea(this),
            new NewcomerArea(this, server),
            new AdvertArea(this),
            new MallArea(this),
            new CardArea(this),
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
            new NeighbourArea(this, server),
            new DuelArea(this, server.Map),
            Battles = new BattleArea(this, server),
            new DefenceArea(this),
            Map = new MapArea(this, server),
            Siege = new SiegeArea(this, server),
            Hunts = new MonsterArea(this, server),
            Servers = new ServerArea(this, server),
            Crew = new TeamArea(this, server),
            Borderland = new BorderlandArea(this, server),
            new GuildBossArea(this, server),
            new HuntArea(this, server),
            Treasures = new TreasureArea(this, server),
            new DeveloperArea(this, server),
        ];
    }

    public PlayerState Player { get; }

    public Purse Purse { get; }

    public Mails Mails { get; }

    public Reports Reports { get; }

    public Career Career { get; }

    public Roster Roster { get; }

    public Offers Offers { get; }

    public Rounds Rounds { get; }

    public Deliveries Deliveries { get; }

    public PassArea Passes { get; }

    public RaidPassArea RaidPass { get; }

    public PeakPassArea PeakPass { get; }

    public SummonArea Summons { get; }

    public GuestArea GuestHeroes { get; }

    public HeroGiftArea HeroGifts { get; }

    public LevelGiftArea LevelGifts { get; }

    public BattleArea Battles { get; }

    public RaidArea Raids { get; }

    public ShowdownArea Showdown { get; }

    public PeakArea Peak { get; }

    public SeasonArea ArenaOf(EM_ARENA_TYPE kind) => kind switch
    {
        EM_ARENA_TYPE.EArenaShowdown => Showdown,
        EM_ARENA_TYPE.EArenaPeak => Peak,
        _ => Raids,
    };

    public MapArea Map { get; }

    public ServerArea Servers { get; }

    public TeamArea Crew { get; }

    public RewardBoxArea Boxes { get; }

    public ConstructionArea Construction { get; }

    public SiegeArea Siege { get; }

    public MonsterArea Hunts { get; }

    public QuestArea Quests { get; }

    public EventArea Events { get; }

    public TreasureArea Treasures { get; }

    public DungeonArea Dungeons { get; }

    public BorderlandArea Borderland { get; }

    public HomeBase Home { get; }

    /// <summary>Why something happens to the player just now: what he has asked for, or null for what others do.</summary>
    public object? Cause { get; private set; }

    /// <summary>Others can come to the player for a fight: he looks at the sea, and neither fights nor waits for somebody else.</summary>
    public bool IsFree => Map.IsSeen && !Battles.IsBusy && !Peak.IsSearching && !Borderland.IsMatching;

    /// <summary>The player has something to do that leaves no time for others: he prepares a battle or fights it, or is in waters of their own.</summary>
    public bool IsOccupied => Battles.IsBusy || Dungeons.IsOpen || Array.Exists(_areas, static area => area is RoomArea { IsOpen: true });

    public DesignTables Tables => _server.Tables;

    public ServerClock Clock => _server.Clock;

    public void On<T>(Action<T> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        _answers.Add((int)MessageIds.Of(typeof(T)), payload => answer(parser.ParseFrom(payload)));
    }

    /// <summary>Hears a request before it is answered, and may answer it instead: for maps that the player has to himself.</summary>
    /// <param name="answer">False leaves it to the others.</param>
    public void Before<T>(Func<T, bool> answer) where T : IMessage<T>, new()
    {
        var parser = new MessageParser<T>(() => new T());
        var id = (int)MessageIds.Of(typeof(T));
        var earlier = _before.GetValueOrDefault(id);
        _before[id] = payload => earlier?.Invoke(payload) == true || answer(parser.ParseFrom(payload));
    }

    /// <summary>Tells the client, as soon as what has happened is kept.</summary>
    public void Send(IMessage message)
    {
        if (_next != null)
        {
            _next.Send(message);
        }
        else if (_isIn)
        {
            _line.Add(message);
        }
    }

    /// <summary>Tells what needn't be kept.</summary>
    public void SendAtOnce(IMessage message) => Try(() => _line.Send(message));

    /// <summary>What has happened is kept: the client may hear of it.</summary>
    public void Flush() => Try(_line.Flush);

    public void Enter()
    {
        var hasArrived = false;
        Player.Registered = Clock.AtMost(Player.Registered);
        Player.HoldSeasons(Clock);
        Player.ForgetTheFuture(Clock.Seconds);
        _server.Attempt(Roster.PartFromUnknown, Roster);
        _server.Attempt(() => hasArrived = Deliveries.Deliver(), Deliveries);
        _server.Attempt(GuestHeroes.SayGoodbye, GuestHeroes);
        _isIn = true;
        Player.Logins++;
        _server.Neighbours.GrowWith(_server.Players, Tables);
        foreach (var neighbour in _server.Neighbours.All)
        {
            _server.Map.Show(neighbour);
        }
        var raised = Home.Finish();
        Home.FollowCore();
        Send(new MSG_GAMESERVER_LOGINRESP
        {
            UserId = Player.Role.UserId,
            ServerTime = Clock.Milliseconds,
            TimeZone = ServerClock.TimeZone,
            LastOfflineTm = Player.LastOffline,
            RegisterTm = Player.Registered,
        });
        foreach (var area in _areas)
        {
            _server.Attempt(area.Enter, area); // whatever is wrong with one, nobody is locked out of his island
        }
        _server.Attempt(() => Construction.Reward(raised), Construction);
        if (hasArrived)
        {
            const int title = 686020;
            const int text = 686021;
            Mails.Send(title, text);
        }
        NoteStay();
    }

    /// <summary>Developers may want to know.</summary>
    public void Note(string what) => _server.Note($"player {Player.Role.UserId}: {what}");

    public int BonusOf(GuildBonus kind) => _server.Guilds.BonusOf(Player.Role.UserId, kind);

    /// <summary>Adds the player's power up. True if it has changed.</summary>
    public bool CountPower()
    {
        var power = Player.Power;
        var before = power.Power;
        power.BuildingPower = (ulong)Home.Power();
        power.HeroPower = (ulong)Roster.Power();
        power.Power = power.HeroPower + power.SoldierPower + power.BuildingPower;
        if (_isIn) // before that, the others haven't grown with him yet
        {
            var place = _server.PlaceOf(Player);
            Player.BestPlace = Player.BestPlace == 0 ? place : Math.Min(place, Player.BestPlace);
        }
        return power.Power != before;
    }

    /// <summary>Tells the player's power if it has changed.</summary>
    public void TellPower()
    {
        if (CountPower())
        {
            Send(Player.Power);
        }
    }

    /// <summary>Answers one request. What is wrong with it concerns it alone.</summary>
    public void Answer(int id, byte[] payload)
    {
        if (!_answers.TryGetValue(id, out var answer))
        {
            _server.Log($"no answer to {(MsgTypes)id}");
            return;
        }
        Do(() =>
        {
            if (!_before.TryGetValue(id, out var first) || !first(payload))
            {
                answer(payload);
            }
        }, (MsgTypes)id);
    }

    /// <summary>Does something in a while, if the player is still there: others take a moment for what they do.</summary>
    public void Later(double seconds, Action deed)
    {
        if (_next != null)
        {
            _next.Later(seconds, deed);
        }
        else
        {
            _later.Enqueue(deed, Clock.Milliseconds + (long)(seconds * 1000));
        }
    }

    /// <summary>The player has lost his connection in a battle, and is back.</summary>
    public void HandOver(Session next)
    {
        _next = next;
        next.Battles.TakeOver(Battles);
    }

    /// <summary>True if something may have changed about the player.</summary>
    public bool DoWhatIsDue()
    {
        var isAny = false;
        _server.Attempt(() => isAny = Battles.Beat(), "battle");
        _server.Attempt(Map.Beat, "map");
        while (_later.TryPeek(out var deed, out var time) && time <= Clock.Milliseconds)
        {
            _later.Dequeue();
            Do(deed, "later");
            isAny = true;
        }
        return isAny;
    }

    public void Close() => _line.Dispose();

    /// <summary>Should the game break off, it is known all the same when the player was last here.</summary>
    private void NoteStay()
    {
        const int seconds = 300;
        Later(seconds, () =>
        {
            _server.NoteStay(Player);
            NoteStay();
        });
    }

    /// <summary>A client that has gone hears nothing more; the server notices when it next listens.</summary>
    private void Try(Action sending)
    {
        try
        {
            sending();
        }
        catch (Exception error) when (error is IOException or ObjectDisposedException)
        {
            Close();
        }
    }

    private void Do(Action deed, object name)
    {
        Cause = name;
        _server.Attempt(
            () =>
            {
                deed();
                Quests.TellProgress();
            },
            name);
        Cause = null;
    }
}

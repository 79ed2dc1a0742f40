namespace Vantor.BattleEngine;

/// <summary>One battle. Before the start, its frames only add players.</summary>
internal sealed partial class Battle
{
    /// <summary>The players' orders that aren't due yet, by time of arrival.</summary>
    private readonly List<OperationArg> _orders = [];
    private readonly HashSet<(int Frame, ulong Player, int Type, int Id)> _knownOrders = [];

    /// <param name="exId">Any number. The client gets it back with each message of this battle.</param>
    public Battle(ulong id, int kind, int exId, int seed, int width, int height)
    {
        (Id, Kind, Dice, Field) = (id, kind, new Dice(seed), new Field(width, height));
        Reports = new Reports(this, exId);
        Islands = new Islands(this);
        Deployment = new Deployment(this);
        Buffs = new Buffs(this);
        Targeting = new Targeting(this);
        Movement = new Movement(this);
        Damage = new Damage(this);
        Actions = new UnitActions(this);
        Outcome = new Outcome(this);
    }

    public ulong Id { get; }

    /// <summary>The value of the client's <c>E_CombatType</c>. <see cref="BattleKindRules"/> says what it changes.</summary>
    public int Kind { get; }

    public Dice Dice { get; }

    public Field Field { get; }

    public Reports Reports { get; }

    public Islands Islands { get; }

    public Deployment Deployment { get; }

    public Buffs Buffs { get; }

    public Targeting Targeting { get; }

    public Movement Movement { get; }

    public Damage Damage { get; }

    public UnitActions Actions { get; }

    public Outcome Outcome { get; }

    /// <summary>The heroes, skills and buffs that can occur in this battle, as the client has described them.</summary>
    public Definitions Definitions { get; } = new();

    /// <summary>The players, sorted by their numbers, because each device adds them in another order.</summary>
    public List<Player> Players { get; } = [];

    /// <summary>The units on the field, in the order in which they entered. Fallen units are removed at the end of a frame.</summary>
    public List<Unit> Units { get; } = [];

    /// <summary>Number of the current frame or, between frames, of the next one. Stays 0 until the start.</summary>
    public int Frame { get; private set; }

    public bool HasStarted { get; private set; }

    /// <summary>Finds a player by the number that the player has only in this battle.</summary>
    public Player? FindPlayer(int id) => Players.Find(player => player.Id == id);

    /// <summary>Finds a player by the user id, which the player also has outside of battles.</summary>
    public Player? FindUser(long id) => Players.Find(player => player.UserId == id);

    public void Add(Player player) => Players.Insert(Players.Count(other => other.Id <= player.Id), player);

    public void Start() => HasStarted = true;

    /// <summary>Adds a player's order. Ignores repetitions: the local player's orders can arrive both directly and from the server.</summary>
    public void AddOrder(in OperationArg order)
    {
        if (_knownOrders.Add((order.fps, order.playerId, order.type, order.id)))
        {
            _orders.Add(order);
        }
    }

    /// <summary>Computes the next frame of the battle. Before the battle has started, it only adds new players.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(int time)
    {
        Islands.AddNewPlayers();
        if (HasStarted)
        {
            if (!Outcome.IsOver)
            {
                RunFrame(time);
            }
            Reports.EndFrame();
            Frame++;
        }
    }

    private void RunFrame(int time)
    {
        Islands.Run(time);
        CarryOutOrders();
        Deployment.Run(time);
        Actions.ApplyHits(time);
        for (var i = 0; i < Units.Count; i++) // includes units that enter during the loop
        {
            if (Units[i].IsAlive)
            {
                Buffs.Run(Units[i], time);
            }
            if (Units[i].IsAlive) // a buff may have killed the unit
            {
                Actions.Run(Units[i], time);
            }
        }
        Units.RemoveAll(static unit => !unit.IsAlive);
        Outcome.Run(time);
        Reports.SendChangedValues();
    }

    /// <summary>Carries out the players' orders that are due or late, by time of arrival.</summary>
    private void CarryOutOrders()
    {
        var waitingCount = 0;
        for (var i = 0; i < _orders.Count; i++)
        {
            var order = _orders[i];
            if (order.fps <= Frame)
            {
                Deployment.CarryOut(order);
            }
            else
            {
                _orders[waitingCount++] = order;
            }
        }
        _orders.RemoveRange(waitingCount, _orders.Count - waitingCount);
    }
}

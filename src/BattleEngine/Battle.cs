namespace Vantor.BattleEngine;

/// <summary>
/// One battle. Before the start only homes and their buildings appear and change sides; from then on every frame runs through all units
/// in the order in which they came.
/// </summary>
internal sealed class Battle
{
    private readonly List<OperationArg> _orders = [];
    private int _obeyed;

    public Battle(ulong id, int kind, int exId, int seed, int width, int height)
    {
        (Id, Kind, Dice, Field) = (id, kind, new Dice(seed), new Field(width, height));
        Reports = new Reports(this, exId);
        Homes = new Homes(this);
        Recruits = new Recruits(this);
        Buffs = new Buffs(this);
        Aim = new Aim(this);
        Walk = new Walk(this);
        Damage = new Damage(this);
        Fight = new Fight(this);
        Outcome = new Outcome(this);
    }

    public ulong Id { get; }

    /// <summary>The game's number for it; <see cref="Kinds"/> says what it changes.</summary>
    public int Kind { get; }

    public Dice Dice { get; }

    public Field Field { get; }

    public Reports Reports { get; }

    public Homes Homes { get; }

    public Recruits Recruits { get; }

    public Buffs Buffs { get; }

    public Aim Aim { get; }

    public Walk Walk { get; }

    public Damage Damage { get; }

    public Fight Fight { get; }

    public Outcome Outcome { get; }

    public Definitions Definitions { get; } = new();

    public List<Player> Players { get; } = [];

    /// <summary>Those on the field, in the order in which they came. The fallen leave it at the end of a frame.</summary>
    public List<Unit> Units { get; } = [];

    /// <summary>The frame that runs, or the next one to run. It stays 0 until the start.</summary>
    public int Frame { get; private set; }

    public bool HasStarted { get; private set; }

    public Player? FindPlayer(int id) => Players.Find(player => player.Id == id);

    public Player? FindUser(long id) => Players.Find(player => player.UserId == id);

    public void Start() => HasStarted = true;

    /// <summary>An action of the game's own player can reach it twice: from himself and from the server.</summary>
    public void Order(in OperationArg order)
    {
        foreach (var known in _orders)
        {
            if (known.fps == order.fps && known.playerId == order.playerId && known.type == order.type && known.id == order.id)
            {
                return;
            }
        }
        _orders.Add(order);
    }

    /// <summary>The same battle before anybody was told of.</summary>
    public Battle Cleared()
    {
        var cleared = new Battle(Id, Kind, Reports.ExId, Dice.Seed, Field.Width, Field.Height);
        cleared.Outcome.SetTime(Outcome.Time);
        return cleared;
    }

    /// <summary>A frame as long as the game's clock makes it.</summary>
    public void Run() => Run(Lockstep.TimeOf(Frame));

    /// <param name="time">Milliseconds.</param>
    public void Run(int time)
    {
        Homes.Appear();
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
        Homes.Run(time);
        Obey();
        Recruits.Run(time);
        Fight.Land(time);
        for (var i = 0; i < Units.Count; i++) // those who join meanwhile act as well
        {
            if (Units[i].IsAlive)
            {
                Buffs.Run(Units[i], time);
            }
            if (Units[i].IsAlive) // a buff can be the end of him
            {
                Fight.Run(Units[i], time);
            }
        }
        Units.RemoveAll(static unit => !unit.IsAlive);
        Outcome.Run(time);
        Reports.Flush();
    }

    /// <summary>Those that are due, and those that came too late, as they came. All others keep their order.</summary>
    private void Obey()
    {
        for (var i = _obeyed; i < _orders.Count; i++)
        {
            var order = _orders[i];
            if (order.fps <= Frame)
            {
                _orders.RemoveAt(i);
                _orders.Insert(_obeyed++, order);
                Recruits.Obey(order);
            }
        }
    }
}

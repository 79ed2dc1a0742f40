namespace Vantor.BattleEngine;

/// <summary>A hero, soldier, summoned unit or building on the field.</summary>
internal sealed class Unit(int id, Player player, UnitKind kind, int tableId)
{
    public readonly int Id = id;
    public readonly Player Player = player;
    public readonly UnitKind Kind = kind;
    public readonly int TableId = tableId;
    public readonly List<ActiveBuff> Buffs = [];
    /// <summary>All shares of an effect in its buffs together, by <see cref="BuffEffect"/>.</summary>
    public readonly int[] Effects = new int[(int)BuffEffect.Count];
    public readonly List<SkillState> Skills = [];
    /// <summary>Talents whose buffs go to those whom its skills reach.</summary>
    public readonly List<Skill> Extras = [];

    public Army? Army { get; init; }

    public int ArmyId { get; init; }

    public UnitValues Values;
    public long MaxHealth;
    public long Health;
    public long Shield;

    /// <summary>So much more damage it does to those who are weakened already.</summary>
    public int AgainstWeakened { get; set; }

    // Energy, in thousandths of a point, since little of it comes with a frame.
    public int MaxEnergy;
    public int Energy;
    public int EnergyASecond;
    public int EnergyAStrike;
    public int EnergyAHit;

    // Where it stands, and the way that it is on.
    public int X;
    public int Y;
    public Leg Leg;
    /// <summary>The home on whose ground it stands, as far as the game knows.</summary>
    public int LandId = player.Id;

    /// <summary>Buildings: its ground in its home.</summary>
    public Footprint Site { get; init; }

    /// <summary>Buildings: cells at its edge that anyone passes.</summary>
    public int Edge { get; init; }

    /// <summary>Buildings: all its ground on the field.</summary>
    public Footprint Plot { get; set; }

    /// <summary>Buildings: the ground that no one passes as long as it stands.</summary>
    public Footprint Walls { get; set; }

    /// <summary>Falls with the building on which it stands, and is no target.</summary>
    public bool IsAnnex { get; init; }

    /// <summary>When all of these are gone, its player has lost.</summary>
    public bool IsCore { get; init; }

    public bool IsFlying { get; init; }

    /// <summary>Race of heroes, sub type of buildings.</summary>
    public int SubType { get; init; }

    /// <summary>Whom it likes to attack: see <see cref="Aim"/>.</summary>
    public int Favorite { get; init; }

    /// <summary>Guards stay near this place.</summary>
    public (int X, int Y)? Post { get; set; }

    /// <summary>Buildings: with 1, who is stationed there stays and guards it.</summary>
    public short PlanMode { get; init; }

    public bool IsPost => PlanMode == 1;

    /// <summary>Whom it attacks or goes to: for a while also a building that stands in its way.</summary>
    public Unit? Target { get; set; }

    /// <summary>The target that the game has marked for it.</summary>
    public Unit? Marked { get; set; }

    /// <summary>Milliseconds until it looks for a better target.</summary>
    public int Patience { get; set; }

    /// <summary>Milliseconds until its blow is done.</summary>
    public int Busy { get; set; }

    /// <summary>Summoned units: milliseconds that are left to them; 0 for all others.</summary>
    public int Lifetime { get; set; }

    public bool IsBuilding => Kind == UnitKind.Building;

    public bool IsAlive => Health > 0;

    /// <summary>The game knows that it is gone.</summary>
    public bool HasFallen { get; set; }

    public bool IsStunned => Has(BuffEffect.Dizzy) || Has(BuffEffect.Frozen) || Has(BuffEffect.Paralysed);

    public bool Has(BuffEffect effect) => Effects[(int)effect] != 0;

    public int Effect(BuffEffect effect) => Effects[(int)effect];

    /// <summary>From a place to the nearest point of it.</summary>
    public int DistanceFrom(int x, int y)
    {
        if (!IsBuilding)
        {
            return Measure.Length(X - x, Y - y);
        }
        var (nearX, nearY) = NearestTo(x, y);
        return Measure.Length(nearX - x, nearY - y);
    }

    public (int X, int Y) NearestTo(int x, int y) => IsBuilding
        ? (Math.Clamp(x, Walls.X * Measure.Cell, Walls.EndX * Measure.Cell), Math.Clamp(y, Walls.Y * Measure.Cell, Walls.EndY * Measure.Cell))
        : (X, Y);
}

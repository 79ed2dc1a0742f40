namespace Vantor.BattleEngine;

/// <summary>A hero, soldier, summoned unit or building on the field.</summary>
internal sealed class Unit(int id, Player player, UnitKind kind, int tableId)
{
    public readonly int Id = id;
    public readonly Player Player = player;
    public readonly UnitKind Kind = kind;
    /// <summary>Id in the design table of heroes or of buildings.</summary>
    public readonly int TableId = tableId;
    public readonly List<ActiveBuff> Buffs = [];
    /// <summary>The total strength of each <see cref="BuffEffect"/> of the unit's buffs, in ten-thousandths.</summary>
    public readonly int[] Effects = new int[(int)BuffEffect.Count];
    public readonly List<SkillState> Skills = [];
    /// <summary>Talents (passive skills) whose buffs go to the targets of the unit's other skills.</summary>
    public readonly List<Skill> SkillTalents = [];

    /// <summary>The army of a hero, soldier or summoned unit; null for a building.</summary>
    public Army? Army { get; init; }

    /// <summary>Id of the unit's army. For a building, its id on the island, since the client counts each building as an army.</summary>
    public int ArmyId { get; init; }

    /// <summary>Id of a building on its island, not the kind of building.</summary>
    public int BuildingId => ArmyId;

    public UnitValues Values;
    public long MaxHealth;
    public long Health;
    /// <summary>Damage that the unit's shield can still absorb.</summary>
    public long Shield;

    /// <summary>Damage bonus, in ten-thousandths, against targets with a harmful buff or less than half of their health.</summary>
    public int WeakenedTargetBonus { get; set; }

    // The energy is in thousandths of a point, since a unit gains less than one point in a frame.
    /// <summary>Energy that the unit's skill needs, in thousandths of a point.</summary>
    public int MaxEnergy;
    /// <summary>Energy that the unit has collected, in thousandths of a point.</summary>
    public int Energy;
    /// <summary>Energy gained per second, in thousandths of a point.</summary>
    public int EnergyPerSecond;
    /// <summary>Energy gained with each basic attack, in thousandths of a point.</summary>
    public int EnergyPerAttack;
    /// <summary>Energy gained each time the unit is hurt, also by a buff, in thousandths of a point.</summary>
    public int EnergyPerHitTaken;

    /// <summary>X coordinate in thousandths of a world unit.</summary>
    public int X;
    /// <summary>Y coordinate in thousandths of a world unit.</summary>
    public int Y;
    /// <summary>The section of its way on which the unit is moving.</summary>
    public WaySection Section;
    /// <summary>Number of the player on whose island the unit stands, as last reported to the client.</summary>
    public int IslandOwnerId = player.Id;

    /// <summary>The cells of a building on its island.</summary>
    public CellArea PlotOnIsland { get; init; }

    /// <summary>Width of a building's edge that doesn't block the way, in cells.</summary>
    public int Edge { get; init; }

    /// <summary>The cells of a building on the field, with its edge.</summary>
    public CellArea Plot { get; set; }

    /// <summary>The cells of a building that enemies can't pass while it stands.</summary>
    public CellArea BlockedCells { get; set; }

    /// <summary>Whether the building stands on another one. It falls with that building, and can't be a target.</summary>
    public bool IsSmallBuilding { get; init; }

    /// <summary>Whether the unit is a core, or a hero who must be defeated like a core.</summary>
    public bool IsCore { get; init; }

    public bool IsFlying { get; init; }

    /// <summary>The race of a hero, or the subtype of a building in the building table, such as 2 for a tower.</summary>
    public int SubType { get; init; }

    public TargetPreference Favorite { get; init; }

    /// <summary>The position near which a unit stays to guard a building; null for units that aren't guards.</summary>
    public (int X, int Y)? GuardPosition { get; set; }

    /// <summary>What the heroes stationed in this building do: 0 if they set out and attack, 1 if they stay and guard it.</summary>
    public short PlanMode { get; init; }

    /// <summary>Whether the heroes stationed in this building stay and guard it.</summary>
    public bool KeepsGarrison => PlanMode == 1;

    /// <summary>The unit that this one attacks or approaches. Can temporarily be a building that blocks its way.</summary>
    public Unit? Target { get; set; }

    /// <summary>The target that was last reported to the client.</summary>
    public Unit? ReportedTarget { get; set; }

    /// <summary>Milliseconds until the unit looks for a target again. Doesn't matter while a target is in range.</summary>
    public int TimeUntilSearch { get; set; }

    /// <summary>Milliseconds until the unit has finished its attack.</summary>
    public int AttackTimeLeft { get; set; }

    /// <summary>Milliseconds until a summoned unit disappears; 0 for units that stay until they fall.</summary>
    public int Lifetime { get; set; }

    public bool IsBuilding => Kind == UnitKind.Building;

    public bool IsAlive => Health > 0;

    /// <summary>Whether the client has been told that the unit has left the field.</summary>
    public bool IsRemovalReported { get; set; }

    public bool IsStunned => HasEffect(BuffEffect.Dizzy) || HasEffect(BuffEffect.Frozen) || HasEffect(BuffEffect.Paralysed);

    /// <summary>Whether any buff gives the unit this effect at present.</summary>
    public bool HasEffect(BuffEffect effect) => Effects[(int)effect] != 0;

    /// <summary>Returns the strength of an effect in ten-thousandths, from <see cref="Effects"/>.</summary>
    public int EffectStrength(BuffEffect effect) => Effects[(int)effect];

    /// <summary>Returns the distance from a position to the nearest point of the unit.</summary>
    public int DistanceFrom(int x, int y)
    {
        if (!IsBuilding)
        {
            return Measure.Length(X - x, Y - y);
        }
        var (nearX, nearY) = NearestPointTo(x, y);
        return Measure.Length(nearX - x, nearY - y);
    }

    public (int X, int Y) NearestPointTo(int x, int y) => IsBuilding
        ? (Math.Clamp(x, BlockedCells.X * Measure.Cell, BlockedCells.EndX * Measure.Cell), Math.Clamp(y, BlockedCells.Y * Measure.Cell, BlockedCells.EndY * Measure.Cell))
        : (X, Y);
}

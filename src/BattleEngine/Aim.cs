namespace Vantor.BattleEngine;

/// <summary>Chooses targets: whom a skill can reach, and whom a unit prefers. The client's marker for dragged cards uses the same order.</summary>
internal sealed class Aim(Battle battle)
{
    // Milliseconds between two searches for a better target: for units that can walk, and for those that can't.
    private const int _searchInterval = 900;
    private const int _standingSearchInterval = 200;
    private const int _guardedRadius = 14 * Measure.Cell;
    private const int _lineWidth = 2 * Measure.Cell;
    private const int _raceOffset = 10;

    /// <summary>Returns the unit's target, or null. Keeps it while it can be reached, and looks for a better one from time to time.</summary>
    public Unit? Follow(Unit unit, Skill skill, int time)
    {
        unit.Patience -= time;
        var stands = unit.Values.Speed == 0;
        if (unit.Target is { } target ? CanReach(unit, skill, target) && (IsWithin(unit, skill, target) || (!stands && (unit.Patience > 0 || unit.Has(BuffEffect.Taunted)))) : unit.Patience > 0)
        {
            return unit.Target;
        }
        unit.Patience = stands ? _standingSearchInterval : _searchInterval;
        var chosen = Find(unit, skill, unit.Favorite, stands);
        if (chosen != null && chosen != unit.Marked && unit.Kind == UnitKind.Hero)
        {
            unit.Marked = chosen;
            battle.Reports.Lock(unit, chosen);
        }
        return unit.Target = chosen;
    }

    /// <summary>Makes a unit that is hit while it attacks a building turn against the striker, unless it prefers buildings.</summary>
    public void Provoke(Unit unit, Unit striker)
    {
        if (unit.Target is { IsBuilding: true } && unit.Favorite is < 3 or > 6 && !striker.IsBuilding && striker.IsAlive && striker.Player.IsEnemyOf(unit.Player))
        {
            (unit.Target, unit.Patience) = (striker, _searchInterval);
        }
    }

    /// <summary>Returns the unit's preferred target, or null. For units that walk, flying targets over an abyss come last.</summary>
    public Unit? Find(Unit unit, Skill skill, int favorite, bool isWithinRange)
    {
        const long overAbyssRank = 1L << 50;
        Unit? best = null;
        var bestRank = long.MaxValue;
        foreach (var other in battle.Units)
        {
            if (!CanReach(unit, skill, other) || (isWithinRange && !IsWithin(unit, skill, other)))
            {
                continue;
            }
            var rank = Rank(unit, other, favorite) + (IsOverAbyss(other) && !unit.IsFlying && !IsWithin(unit, skill, other) ? overAbyssRank : 0);
            if (rank < bestRank)
            {
                (best, bestRank) = (other, rank);
            }
        }
        return best;
    }

    private bool IsOverAbyss(Unit unit) => unit.IsFlying && battle.Field.Land(battle.Field.Index(Measure.ToCell(unit.X), Measure.ToCell(unit.Y))) == null;

    /// <summary>Returns the friend with the least health left; null if nobody needs healing.</summary>
    public Unit? FindWounded(Unit unit, Skill skill)
    {
        const int maxHealthShare = 8500;
        Unit? best = null;
        var least = (long)maxHealthShare;
        foreach (var other in battle.Units)
        {
            if (CanReach(unit, skill, other) && IsWithin(unit, skill, other) && other.Health * Measure.Whole / other.MaxHealth is var left && left < least)
            {
                (best, least) = (other, left);
            }
        }
        return best;
    }

    /// <summary>Collects all units that the skill hits when it is used on the target. The target comes first. Returns their number.</summary>
    public int Gather(Unit unit, Skill skill, Unit target, Unit[] targets)
    {
        var count = 0;
        targets[count++] = target;
        var most = Math.Clamp(skill.Arg.maxNum, 1, targets.Length);
        if (skill.Arg.areaEffect == 0)
        {
            return count;
        }
        var (x, y) = target.NearestTo(unit.X, unit.Y);
        foreach (var other in battle.Units)
        {
            if (count == most)
            {
                break;
            }
            if (other != target && CanReach(unit, skill, other) && (skill.Arg.areaEffect == 2 ? IsOnLine(unit, x, y, skill.Radius, other) : other.DistanceFrom(x, y) <= skill.Radius))
            {
                targets[count++] = other;
            }
        }
        return count;
    }

    public static bool IsWithin(Unit unit, Skill skill, Unit target)
    {
        var distance = target.DistanceFrom(unit.X, unit.Y);
        return distance <= RangeOf(unit, skill) && distance >= skill.MinRange;
    }

    public static int RangeOf(Unit unit, Skill skill) => (int)Measure.Raised(skill.Range, unit.Effect(BuffEffect.AttackRange));

    public static bool CanReach(Unit unit, Skill skill, Unit other)
    {
        if (!other.IsAlive || other.IsAnnex || (unit.Post is { } post && other.DistanceFrom(post.X, post.Y) > _guardedRadius))
        {
            return false;
        }
        var isEnemy = other.Player.IsEnemyOf(unit.Player);
        if (isEnemy ? skill.IsFriendly || other.Has(BuffEffect.Unseen) : skill.Arg.camp == 2 || !LooksAfter(unit, other))
        {
            return false;
        }
        return Fits(other, skill.Arg.marchingType, skill.Arg.warriorType);
    }

    /// <summary>Whether a unit's friendly skills and buffs also apply to this friend. Only buildings support buildings.</summary>
    public static bool LooksAfter(Unit unit, Unit friend) => !friend.IsBuilding || unit.IsBuilding;

    /// <param name="way">0 for all units, 1 for those on the ground, 2 for those that fly.</param>
    /// <param name="kinds">Bit mask of accepted kinds, 0 for all: the sub types of buildings from 1 on, the races of heroes from 11 on.</param>
    public static bool Fits(Unit unit, int way, int kinds)
    {
        var kind = unit.IsBuilding ? unit.SubType : unit.SubType + _raceOffset;
        return (way == 0 || way == 2 == unit.IsFlying) && (kinds == 0 || (kinds >> ((kind - 1) & 31) & 1) != 0);
    }

    /// <summary>Returns a unit's rank as a target; the lowest is attacked first.</summary>
    private static long Rank(Unit unit, Unit other, int favorite)
    {
        const long group = 1L << 40;
        long distance = other.DistanceFrom(unit.X, unit.Y);
        var (heroesFirst, buildingsFirst) = (other.IsBuilding ? 2 * group : 0, other.IsBuilding ? 0 : 2 * group);
        return favorite switch
        {
            2 => heroesFirst + distance,
            3 => buildingsFirst + distance,
            4 => buildingsFirst + (other is { IsBuilding: true, SubType: 3 } ? group : 0) + distance,
            5 => buildingsFirst + (other is { IsBuilding: true, SubType: 2 } ? group : 0) + distance,
            6 => buildingsFirst + group - distance,
            7 => heroesFirst + Math.Min(other.Health, group - 1),
            _ => distance,
        };
    }

    private static bool IsOnLine(Unit unit, int x, int y, int length, Unit other)
    {
        long wayX = x - unit.X, wayY = y - unit.Y;
        var way = Measure.Length(wayX, wayY);
        var (otherX, otherY) = other.NearestTo(unit.X, unit.Y);
        long toX = otherX - unit.X, toY = otherY - unit.Y;
        if (way == 0)
        {
            return false;
        }
        var along = ((toX * wayX) + (toY * wayY)) / way;
        var beside = Math.Abs((toX * wayY) - (toY * wayX)) / way;
        return along >= 0 && along <= length && beside <= _lineWidth;
    }
}

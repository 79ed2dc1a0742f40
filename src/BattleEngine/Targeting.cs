namespace Vantor.BattleEngine;

/// <summary>Chooses the targets of skills. The client ranks targets in the same way when it marks the target of a hero who is being placed.</summary>
internal sealed class Targeting(Battle battle)
{
    // Milliseconds between two searches while a unit has no target in range: for units that can walk, and for those that can't.
    private const int _searchInterval = 900;
    private const int _standingSearchInterval = 200;
    /// <summary>Guards only attack units up to this distance from the position that they guard.</summary>
    private const int _guardRadius = 14 * Measure.Cell;
    /// <summary>A skill that hits all units on a line hits units up to this distance from the line.</summary>
    private const int _maxDistanceFromLine = 2 * Measure.Cell;
    /// <summary>In a bit mask of kinds, race n has the bit n + 9. See <see cref="Matches"/>.</summary>
    private const int _raceOffset = 9;
    /// <summary>The value of <see cref="SkillArg.camp"/> for skills that can only target enemies.</summary>
    private const int _enemiesOnly = 2;
    /// <summary>The value of <see cref="SkillArg.areaEffect"/> for skills that hit all units on a line.</summary>
    private const int _lineEffect = 2;

    /// <summary>Returns the unit's target, or null. Keeps the present target while it is in range.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public Unit? UpdateTarget(Unit unit, Skill skill, int time)
    {
        unit.TimeUntilSearch -= time;
        var isStationary = unit.Values.Speed == 0;
        if (CanSkipSearch(unit, skill, isStationary))
        {
            return unit.Target;
        }
        unit.TimeUntilSearch = isStationary ? _standingSearchInterval : _searchInterval;
        var chosen = FindTarget(unit, skill, unit.Favorite, isStationary);
        if (chosen != null && chosen != unit.ReportedTarget && unit.Kind == UnitKind.Hero)
        {
            unit.ReportedTarget = chosen;
            battle.Reports.SendTarget(unit, chosen);
        }
        return unit.Target = chosen;
    }

    /// <summary>Makes the attacker the unit's target, if the unit's present target is a building.</summary>
    public void TurnAgainstAttacker(Unit unit, Unit attacker)
    {
        var prefersBuildings = unit.Favorite is TargetPreference.Buildings or TargetPreference.ResourcesLast or TargetPreference.TowersLast or TargetPreference.FarthestBuildings;
        if (unit.Target is { IsBuilding: true } && !prefersBuildings &&
            !attacker.IsBuilding && attacker.IsAlive && attacker.Player.IsEnemyOf(unit.Player))
        {
            (unit.Target, unit.TimeUntilSearch) = (attacker, _searchInterval);
        }
    }

    /// <summary>Returns the unit's preferred target, or null.</summary>
    /// <param name="onlyInRange">Whether to ignore targets that are out of the skill's range.</param>
    public Unit? FindTarget(Unit unit, Skill skill, TargetPreference favorite, bool onlyInRange)
    {
        // A unit on the ground can't approach a target that flies over a gap between islands. Such targets come after all others.
        const long unreachableRank = 1L << 50;
        Unit? best = null;
        var bestRank = long.MaxValue;
        foreach (var other in battle.Units)
        {
            if (!CanTarget(unit, skill, other) || (onlyInRange && !IsInRange(unit, skill, other)))
            {
                continue;
            }
            var rank = Rank(unit, other, favorite) + (IsOverGap(other) && !unit.IsFlying && !IsInRange(unit, skill, other) ? unreachableRank : 0);
            if (rank < bestRank)
            {
                (best, bestRank) = (other, rank);
            }
        }
        return best;
    }

    /// <summary>Whether a unit flies over a cell without ground.</summary>
    private bool IsOverGap(Unit unit) => unit.IsFlying && battle.Field.OwnerOf(battle.Field.Index(Measure.ToCell(unit.X), Measure.ToCell(unit.Y))) == null;

    /// <summary>
    /// Returns the friend with the lowest share of health in the skill's range; null if all have at least 85 %. The unit itself counts too.
    /// </summary>
    public Unit? FindWounded(Unit unit, Skill skill)
    {
        const int maxHealthShare = 8500;
        Unit? best = null;
        var lowestShare = (long)maxHealthShare;
        foreach (var other in battle.Units)
        {
            if (CanTarget(unit, skill, other) && IsInRange(unit, skill, other) &&
                other.Health * Measure.HundredPercent / other.MaxHealth is var healthShare && healthShare < lowestShare)
            {
                (best, lowestShare) = (other, healthShare);
            }
        }
        return best;
    }

    /// <summary>Collects all units that the skill hits, beginning with the target. Returns the number of units.</summary>
    public int CollectTargets(Unit unit, Skill skill, Unit target, Unit[] targets)
    {
        var count = 0;
        targets[count++] = target;
        var limit = Math.Clamp(skill.Arg.maxNum, 1, targets.Length);
        if (skill.Arg.areaEffect == 0)
        {
            return count;
        }
        var (x, y) = target.NearestPointTo(unit.X, unit.Y);
        foreach (var other in battle.Units)
        {
            if (count == limit)
            {
                break;
            }
            if (other != target && CanTarget(unit, skill, other) &&
                (skill.Arg.areaEffect == _lineEffect ? IsOnLine(unit, x, y, skill.Radius, other) : other.DistanceFrom(x, y) <= skill.Radius))
            {
                targets[count++] = other;
            }
        }
        return count;
    }

    /// <summary>Whether the target is neither too far away nor too near for the skill.</summary>
    public static bool IsInRange(Unit unit, Skill skill, Unit target)
    {
        var distance = target.DistanceFrom(unit.X, unit.Y);
        return distance <= RangeOf(unit, skill) && distance >= skill.MinRange;
    }

    /// <summary>Returns the maximum distance at which a unit can use a skill, with the unit's buffs.</summary>
    public static int RangeOf(Unit unit, Skill skill) => (int)Measure.Raised(skill.Range, unit.EffectStrength(BuffEffect.AttackRange));

    /// <summary>Whether a skill can be used on another unit. Doesn't check the skill's range.</summary>
    public static bool CanTarget(Unit unit, Skill skill, Unit other)
    {
        // A small building can't be a target. It falls with the building on which it stands.
        if (!other.IsAlive || other.IsSmallBuilding || (unit.GuardPosition is { } post && other.DistanceFrom(post.X, post.Y) > _guardRadius))
        {
            return false;
        }
        var isEnemy = other.Player.IsEnemyOf(unit.Player);
        if (isEnemy ? skill.IsFriendly || other.HasEffect(BuffEffect.Unseen) : skill.Arg.camp == _enemiesOnly || !Supports(unit, other))
        {
            return false;
        }
        return Matches(other, skill.Arg.marchingType, skill.Arg.warriorType);
    }

    /// <summary>Whether a unit can heal or strengthen a friend. Only buildings can do so for other buildings.</summary>
    public static bool Supports(Unit unit, Unit friend) => !friend.IsBuilding || unit.IsBuilding;

    /// <summary>Whether a unit is of the kinds that a skill can target, or to which it does additional damage.</summary>
    /// <param name="movement">0 for all units, 1 for those on the ground, 2 for those that fly.</param>
    /// <param name="kinds">Bit mask of accepted kinds; 0 for all. Bit n - 1 stands for buildings of subtype n, and bit n + 9 for heroes of race n.</param>
    public static bool Matches(Unit unit, int movement, int kinds)
    {
        var bit = unit.IsBuilding ? unit.SubType - 1 : unit.SubType + _raceOffset;
        return (movement == 0 || unit.IsFlying == (movement == 2)) && (kinds == 0 || (kinds >> (bit & 31) & 1) != 0);
    }

    /// <summary>Whether the unit's target is still valid, or its last search was a moment ago.</summary>
    private static bool CanSkipSearch(Unit unit, Skill skill, bool isStationary)
    {
        if (unit.Target is not { } target)
        {
            return unit.TimeUntilSearch > 0;
        }
        var follows = !isStationary && (unit.TimeUntilSearch > 0 || unit.HasEffect(BuffEffect.Taunted));
        return CanTarget(unit, skill, target) && (follows || IsInRange(unit, skill, target));
    }

    /// <summary>Returns the other unit's rank as a target. The unit with the lowest rank is attacked first.</summary>
    private static long Rank(Unit unit, Unit other, TargetPreference favorite)
    {
        // Sub types of buildings.
        const int tower = 2;
        const int resourceBuilding = 3; // produces or stores resources
        const long groupSize = 1L << 40; // greater than any distance, so that every target of one group comes before those of the next group
        long distance = other.DistanceFrom(unit.X, unit.Y);
        // Added to the distance, so that heroes or buildings come first.
        var (heroesFirst, buildingsFirst) = (other.IsBuilding ? 2 * groupSize : 0, other.IsBuilding ? 0 : 2 * groupSize);
        return favorite switch
        {
            TargetPreference.Heroes => heroesFirst + distance,
            TargetPreference.Buildings => buildingsFirst + distance,
            TargetPreference.ResourcesLast => buildingsFirst + (other is { IsBuilding: true, SubType: resourceBuilding } ? groupSize : 0) + distance,
            TargetPreference.TowersLast => buildingsFirst + (other is { IsBuilding: true, SubType: tower } ? groupSize : 0) + distance,
            TargetPreference.FarthestBuildings => buildingsFirst + groupSize - distance,
            TargetPreference.WeakestHeroes => heroesFirst + Math.Min(other.Health, groupSize - 1),
            _ => distance,
        };
    }

    /// <summary>Whether another unit stands near the line that begins at a unit and leads towards a position.</summary>
    private static bool IsOnLine(Unit unit, int x, int y, int length, Unit other)
    {
        long lineX = x - unit.X, lineY = y - unit.Y;
        var lineLength = Measure.Length(lineX, lineY);
        var (otherX, otherY) = other.NearestPointTo(unit.X, unit.Y);
        long offsetX = otherX - unit.X, offsetY = otherY - unit.Y;
        if (lineLength == 0)
        {
            return false;
        }
        var along = ((offsetX * lineX) + (offsetY * lineY)) / lineLength;
        var beside = Math.Abs((offsetX * lineY) - (offsetY * lineX)) / lineLength;
        return along >= 0 && along <= length && beside <= _maxDistanceFromLine;
    }
}

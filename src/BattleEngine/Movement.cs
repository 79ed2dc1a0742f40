namespace Vantor.BattleEngine;

/// <summary>Moves units in short straight sections. The client gets a message when a section begins.</summary>
internal sealed class Movement(Battle battle)
{
    /// <summary>Longest duration of a section, apart from jumps.</summary>
    private const int _sectionMilliseconds = 700;
    private const int _jumpMilliseconds = 600;
    /// <summary>How far ahead a unit's way is checked for obstacles, in cells.</summary>
    private const int _cellsAhead = 8;
    /// <summary>Lowest speed of a slowed unit, in ten-thousandths of its normal speed.</summary>
    private const int _minSpeedShare = 2000;
    /// <summary>How near a unit comes to its target, as a share of its range in ten-thousandths. Less than 100 %, since the target may move.</summary>
    private const int _approachShare = 9000;

    /// <summary>Distance between units that take the same way, in thousandths of a world unit.</summary>
    private const int _spacing = 220;

    private readonly WayFinder _wayFinder = new(battle.Field);

    /// <summary>Moves a unit along its current section.</summary>
    /// <param name="time">Milliseconds since the last call.</param>
    public static void Run(Unit unit, int time)
    {
        ref var section = ref unit.Section;
        if (section.Time == 0)
        {
            return;
        }
        section.TimePassed += time;
        if (section.TimePassed >= section.Time)
        {
            (unit.X, unit.Y, section) = (section.ToX, section.ToY, default);
            return;
        }
        unit.X = section.FromX + (int)((long)(section.ToX - section.FromX) * section.TimePassed / section.Time);
        unit.Y = section.FromY + (int)((long)(section.ToY - section.FromY) * section.TimePassed / section.Time);
    }

    /// <summary>Begins the next section of the way to a target. Returns the enemy's building that blocks the way, or null.</summary>
    /// <param name="range">How near the unit has to come, in thousandths of a world unit.</param>
    public Unit? MoveTowards(Unit unit, Unit target, int range)
    {
        if (unit.Section.Time > 0)
        {
            return null;
        }
        var (x, y) = target.NearestPointTo(unit.X, unit.Y);
        var (offsetX, offsetY) = OffsetOf(unit);
        if (unit.IsFlying || IsWayClear(unit, x, y))
        {
            var distance = (int)Measure.Share(range, _approachShare);
            if (!MoveNear(unit, x + offsetX, y + offsetY, distance))
            {
                // The unit has reached its own place beside the target. It moves on if the target itself is still too far away.
                MoveNear(unit, x, y, distance);
            }
            return null;
        }
        var distances = _wayFinder.GetDistanceMap(target, unit.Player.IsDefender, battle.Frame);
        var field = battle.Field;
        var start = field.Index(Measure.ToCell(unit.X), Measure.ToCell(unit.Y));
        var sectionEnd = start;
        for (var i = 0; i < _cellsAhead; i++)
        {
            var next = _wayFinder.NextCell(distances, sectionEnd);
            if (next == sectionEnd)
            {
                break;
            }
            if (field.OwnerOf(next) == null) // no ground: a gap
            {
                if (sectionEnd == start)
                {
                    JumpOverGap(unit, distances, next);
                    return null;
                }
                break;
            }
            if (EnemyBuildingAt(unit, next) is { } building)
            {
                if (sectionEnd == start)
                {
                    return building;
                }
                break;
            }
            if (sectionEnd != start && !IsWayClear(unit, Measure.MiddleOf(next % field.Width), Measure.MiddleOf(next / field.Width)))
            {
                break;
            }
            sectionEnd = next;
        }
        if (sectionEnd != start)
        {
            MoveOneSection(unit, Measure.MiddleOf(sectionEnd % field.Width) + offsetX, Measure.MiddleOf(sectionEnd / field.Width) + offsetY);
        }
        return null;
    }

    /// <summary>Makes a unit jump to the target. Returns the milliseconds until the unit lands.</summary>
    /// <param name="speed">Thousandths of a world unit per second.</param>
    public int JumpTo(Unit unit, Unit target, int speed)
    {
        var (x, y) = target.NearestPointTo(unit.X, unit.Y);
        (x, y) = unit.IsFlying ? (x, y) : FindFreeCell(unit, x, y);
        var time = Math.Max(_jumpMilliseconds, Measure.Length(x - unit.X, y - unit.Y) * 1000 / Math.Max(1, speed));
        unit.Section = default;
        BeginSection(unit, x, y, time, isJump: true);
        return time;
    }

    /// <summary>Moves a unit back to a position if the way is clear.</summary>
    public void MoveBack(Unit unit, int x, int y)
    {
        if (unit.Section.Time == 0 && Measure.Length(x - unit.X, y - unit.Y) > Measure.Cell && (unit.IsFlying || IsWayClear(unit, x, y)))
        {
            MoveOneSection(unit, x, y);
        }
    }

    /// <summary>Stops a unit, unless it is jumping. The client gets a new movement that is too short to be seen, which ends the previous movement.</summary>
    public void Stop(Unit unit)
    {
        if (unit.Section.Time == 0 || unit.Section.IsJump)
        {
            return;
        }
        const int step = 10; // a hundredth of a world unit
        var (x, y) = (unit.Section.ToX - unit.X, unit.Section.ToY - unit.Y);
        var length = Math.Max(1, Measure.Length(x, y));
        unit.Section = default;
        var (endX, endY) = (unit.X + (x * step / length), unit.Y + (y * step / length));
        battle.Reports.SendMove(unit, endX, endY, SharedBattleRules.MinFrameMilliseconds, isJump: false);
    }

    /// <summary>
    /// Moves a unit towards a position, as far as one section reaches, but no nearer than <paramref name="distance"/>. Returns false if the unit
    /// is that near already, or can't move.
    /// </summary>
    private bool MoveNear(Unit unit, int x, int y, int distance)
    {
        var (wayX, wayY) = (x - unit.X, y - unit.Y);
        var length = Measure.Length(wayX, wayY);
        var moveLength = length - distance;
        return moveLength > 0 && MoveOneSection(unit, unit.X + (int)((long)wayX * moveLength / length), unit.Y + (int)((long)wayY * moveLength / length));
    }

    /// <summary>Moves a unit towards a position. Returns false if the unit is there already or can't move.</summary>
    private bool MoveOneSection(Unit unit, int x, int y)
    {
        var speedShare = Math.Max(_minSpeedShare, Measure.HundredPercent + unit.EffectStrength(BuffEffect.MoveSpeed));
        var speed = (int)Measure.Share(unit.Values.Speed, speedShare);
        var (wayX, wayY) = (x - unit.X, y - unit.Y);
        var length = Measure.Length(wayX, wayY);
        var maxLength = speed * _sectionMilliseconds / 1000;
        if (length > maxLength)
        {
            (wayX, wayY, length) = ((int)((long)wayX * maxLength / length), (int)((long)wayY * maxLength / length), maxLength);
        }
        if (length == 0 || speed <= 0)
        {
            return false;
        }
        BeginSection(unit, unit.X + wayX, unit.Y + wayY, Math.Max(SharedBattleRules.MinFrameMilliseconds, length * 1000 / speed), isJump: false);
        return true;
    }

    /// <summary>Makes a unit jump over a gap, to the next ground on its way.</summary>
    /// <param name="cell">The first cell of the gap.</param>
    private void JumpOverGap(Unit unit, DistanceMap distances, int cell)
    {
        var field = battle.Field;
        while (field.OwnerOf(cell) == null)
        {
            var next = _wayFinder.NextCell(distances, cell);
            if (next == cell)
            {
                return;
            }
            cell = next;
        }
        BeginSection(unit, Measure.MiddleOf(cell % field.Width), Measure.MiddleOf(cell / field.Width), _jumpMilliseconds, isJump: true);
    }

    private void BeginSection(Unit unit, int x, int y, int time, bool isJump)
    {
        battle.Reports.SendMove(unit, x, y, time, isJump);
        unit.Section = new WaySection { FromX = unit.X, FromY = unit.Y, ToX = x, ToY = y, Time = time, IsJump = isJump };
    }

    /// <summary>Returns the middle of the free cell that is nearest to a position. If there is none nearby, returns the unit's own position.</summary>
    private (int X, int Y) FindFreeCell(Unit unit, int x, int y)
    {
        const int reach = 3;
        var (best, shortest) = ((unit.X, unit.Y), long.MaxValue);
        for (var cellY = Measure.ToCell(y) - reach; cellY <= Measure.ToCell(y) + reach; cellY++)
        {
            for (var cellX = Measure.ToCell(x) - reach; cellX <= Measure.ToCell(x) + reach; cellX++)
            {
                var cell = battle.Field.Index(cellX, cellY);
                var cellDistance = Measure.Square(Measure.MiddleOf(cellX) - x, Measure.MiddleOf(cellY) - y);
                if (cellDistance < shortest && battle.Field.OwnerOf(cell) != null && EnemyBuildingAt(unit, cell) == null)
                {
                    (best, shortest) = ((Measure.MiddleOf(cellX), Measure.MiddleOf(cellY)), cellDistance);
                }
            }
        }
        return best;
    }

    /// <summary>Whether neither a gap nor an enemy's building lies between the unit and a position. False if the position is too far away to check.</summary>
    private bool IsWayClear(Unit unit, int x, int y)
    {
        var (wayX, wayY) = (x - unit.X, y - unit.Y);
        var steps = (Measure.Length(wayX, wayY) / (Measure.Cell / 2)) + 1;
        if (steps > 2 * _cellsAhead)
        {
            return false;
        }
        for (var i = 1; i < steps; i++)
        {
            var cell = battle.Field.Index(Measure.ToCell(unit.X + (wayX * i / steps)), Measure.ToCell(unit.Y + (wayY * i / steps)));
            if (battle.Field.OwnerOf(cell) == null || EnemyBuildingAt(unit, cell) != null)
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Returns the enemy's building that blocks a cell for this unit, or null.</summary>
    private Unit? EnemyBuildingAt(Unit unit, int cell) =>
        battle.Field.BuildingAt(cell) is { } building && building.Player.IsEnemyOf(unit.Player) ? building : null;

    /// <summary>Returns a small offset that keeps units on the same way apart.</summary>
    private static (int X, int Y) OffsetOf(Unit unit) => (((unit.Id * 7 % 5) - 2) * _spacing, ((unit.Id * 3 % 5) - 2) * _spacing);
}

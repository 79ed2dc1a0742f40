namespace Vantor.BattleEngine;

/// <summary>Moves units in short straight sections. The client gets a message when a section begins, and moves the model until its end.</summary>
internal sealed class Walk(Battle battle)
{
    private const int _legTime = 700;
    private const int _jumpTime = 600;
    /// <summary>Longest straight section that is checked for obstacles, in cells.</summary>
    private const int _cellsAhead = 8;
    /// <summary>The least share of its speed to which a unit can be slowed down, in ten-thousandths.</summary>
    private const int _slowest = 2000;
    /// <summary>The share of its range up to which a unit approaches, in ten-thousandths. The rest allows for a target that moves.</summary>
    private const int _approachShare = 9000;

    private readonly Ways _ways = new(battle.Field);

    /// <summary>Moves a unit along its current section.</summary>
    public static void Run(Unit unit, int time)
    {
        ref var leg = ref unit.Leg;
        if (leg.Time == 0)
        {
            return;
        }
        leg.Passed += time;
        if (leg.Passed >= leg.Time)
        {
            (unit.X, unit.Y, leg) = (leg.ToX, leg.ToY, default);
            return;
        }
        unit.X = leg.FromX + (int)((long)(leg.ToX - leg.FromX) * leg.Passed / leg.Time);
        unit.Y = leg.FromY + (int)((long)(leg.ToY - leg.FromY) * leg.Passed / leg.Time);
    }

    /// <summary>
    /// Begins the next section of the way to a target, unless the unit is still moving. Returns the enemy's building that blocks the way, or null.
    /// </summary>
    /// <param name="reach">How near the unit has to come.</param>
    public Unit? Towards(Unit unit, Unit target, int reach)
    {
        if (unit.Leg.Time > 0)
        {
            return null;
        }
        var (x, y) = target.NearestTo(unit.X, unit.Y);
        var (swayX, swayY) = SwayOf(unit);
        if (unit.IsFlying || IsClear(unit, x, y))
        {
            var distance = (int)Measure.Share(reach, _approachShare);
            if (!GoNear(unit, x + swayX, y + swayY, distance))
            {
                GoNear(unit, x, y, distance);
            }
            return null;
        }
        var way = _ways.To(target, unit.Player.IsDefender, battle.Frame);
        var field = battle.Field;
        var here = field.Index(Measure.ToCell(unit.X), Measure.ToCell(unit.Y));
        var goal = here;
        for (var i = 0; i < _cellsAhead; i++)
        {
            var next = _ways.Next(way, goal);
            if (next == goal)
            {
                break;
            }
            if (field.Land(next) == null)
            {
                if (goal == here)
                {
                    Jump(unit, way, next);
                    return null;
                }
                break;
            }
            if (WallFor(unit, next) is { } wall)
            {
                if (goal == here)
                {
                    return wall;
                }
                break;
            }
            if (goal != here && !IsClear(unit, Measure.MiddleOf(next % field.Width), Measure.MiddleOf(next / field.Width)))
            {
                break;
            }
            goal = next;
        }
        if (goal != here)
        {
            Go(unit, Measure.MiddleOf(goal % field.Width) + swayX, Measure.MiddleOf(goal / field.Width) + swayY);
        }
        return null;
    }

    /// <summary>Makes a unit jump to a position beside the target. Returns the milliseconds until the unit lands.</summary>
    /// <param name="speed">Thousandths of a world unit per second.</param>
    public int Leap(Unit unit, Unit target, int speed)
    {
        var (x, y) = target.NearestTo(unit.X, unit.Y);
        (x, y) = unit.IsFlying ? (x, y) : FreeNear(unit, x, y);
        var time = Math.Max(_jumpTime, Measure.Length(x - unit.X, y - unit.Y) * 1000 / Math.Max(1, speed));
        unit.Leg = default;
        Begin(unit, x, y, time, isJump: true);
        return time;
    }

    /// <summary>Moves a unit back to a position, if it has left it and the way is clear.</summary>
    public void Back(Unit unit, int x, int y)
    {
        if (unit.Leg.Time == 0 && Measure.Length(x - unit.X, y - unit.Y) > Measure.Cell && (unit.IsFlying || IsClear(unit, x, y)))
        {
            Go(unit, x, y);
        }
    }

    /// <summary>Stops a unit, unless it is jumping. The client gets a movement that is too short to be seen: this ends the one before.</summary>
    public void Halt(Unit unit)
    {
        if (unit.Leg.Time == 0 || unit.Leg.IsJump)
        {
            return;
        }
        const int step = 10;
        var (x, y) = (unit.Leg.ToX - unit.X, unit.Leg.ToY - unit.Y);
        var length = Math.Max(1, Measure.Length(x, y));
        unit.Leg = default;
        battle.Reports.Move(unit, unit.X + (x * step / length), unit.Y + (y * step / length), 33, isJump: false);
    }

    /// <summary>Moves a unit towards a position, up to a distance from it. Returns false if the unit is that near already.</summary>
    private bool GoNear(Unit unit, int x, int y, int distance)
    {
        var (wayX, wayY) = (x - unit.X, y - unit.Y);
        var length = Measure.Length(wayX, wayY);
        var way = length - distance;
        return way > 0 && Go(unit, unit.X + (int)((long)wayX * way / length), unit.Y + (int)((long)wayY * way / length));
    }

    /// <summary>
    /// Moves a unit towards a position, as far as one section reaches. Returns false if the unit is there already, to the thousandth, or can't move.
    /// </summary>
    private bool Go(Unit unit, int x, int y)
    {
        var speed = (int)Measure.Share(unit.Values.Speed, Math.Max(_slowest, Measure.Whole + unit.Effect(BuffEffect.MoveSpeed)));
        var (wayX, wayY) = (x - unit.X, y - unit.Y);
        var length = Measure.Length(wayX, wayY);
        var most = speed * _legTime / 1000;
        if (length > most)
        {
            (wayX, wayY, length) = ((int)((long)wayX * most / length), (int)((long)wayY * most / length), most);
        }
        if (length == 0 || speed <= 0)
        {
            return false;
        }
        Begin(unit, unit.X + wayX, unit.Y + wayY, Math.Max(33, length * 1000 / speed), isJump: false);
        return true;
    }

    /// <summary>Makes a unit jump over a gap, to the next ground on its way.</summary>
    /// <param name="cell">The first cell of the gap.</param>
    private void Jump(Unit unit, Way way, int cell)
    {
        var field = battle.Field;
        while (field.Land(cell) == null)
        {
            var next = _ways.Next(way, cell);
            if (next == cell)
            {
                return;
            }
            cell = next;
        }
        Begin(unit, Measure.MiddleOf(cell % field.Width), Measure.MiddleOf(cell / field.Width), _jumpTime, isJump: true);
    }

    private void Begin(Unit unit, int x, int y, int time, bool isJump)
    {
        battle.Reports.Move(unit, x, y, time, isJump);
        unit.Leg = new Leg { FromX = unit.X, FromY = unit.Y, ToX = x, ToY = y, Time = time, IsJump = isJump };
    }

    /// <summary>Returns the middle of the nearest free cell, or the unit's own position if there is none.</summary>
    private (int X, int Y) FreeNear(Unit unit, int x, int y)
    {
        const int reach = 3;
        var (best, least) = ((unit.X, unit.Y), long.MaxValue);
        for (var cellY = Measure.ToCell(y) - reach; cellY <= Measure.ToCell(y) + reach; cellY++)
        {
            for (var cellX = Measure.ToCell(x) - reach; cellX <= Measure.ToCell(x) + reach; cellX++)
            {
                var cell = battle.Field.Index(cellX, cellY);
                var way = Measure.Square(Measure.MiddleOf(cellX) - x, Measure.MiddleOf(cellY) - y);
                if (way < least && battle.Field.Land(cell) != null && WallFor(unit, cell) == null)
                {
                    (best, least) = ((Measure.MiddleOf(cellX), Measure.MiddleOf(cellY)), way);
                }
            }
        }
        return best;
    }

    /// <summary>Whether there is nothing but free ground between the unit and a position nearby.</summary>
    private bool IsClear(Unit unit, int x, int y)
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
            if (battle.Field.Land(cell) == null || WallFor(unit, cell) != null)
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Returns the enemy's building that blocks a cell for this unit, or null.</summary>
    private Unit? WallFor(Unit unit, int cell) => battle.Field.Wall(cell) is { } wall && wall.Player.IsEnemyOf(unit.Player) ? wall : null;

    /// <summary>Returns a small offset that keeps units on the same way apart.</summary>
    private static (int X, int Y) SwayOf(Unit unit) => (((unit.Id * 7 % 5) - 2) * 220, ((unit.Id * 3 % 5) - 2) * 220);
}

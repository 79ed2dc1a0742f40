namespace Vantor.BattleEngine;

/// <summary>The islands on the field. One lies in the middle. The others wait at the sides of the field until they fly in.</summary>
internal sealed class Islands(Battle battle)
{
    private const int _flightMilliseconds = 3000;
    /// <summary>The share of its flight after which an island hits another one, in ten-thousandths. From then on, it is part of the field.</summary>
    private const int _arrivalShare = 8000;
    /// <summary>The middle of the core on an island, in half cells. Islands turn around it.</summary>
    private const int _coreMiddle = 60;

    // Both in cells, see SetMiddleIsland.
    private int _middleSize;
    private int _gap;

    /// <summary>Sets the size of the island in the middle, and its distance from the waiting islands.</summary>
    /// <param name="size">Side length of the middle island's usable square, in cells.</param>
    /// <param name="gap">Number of cells between this square and that of a waiting island.</param>
    public void SetMiddleIsland(int size, int gap) => (_middleSize, _gap) = (size, gap);

    /// <summary>Makes new players join the battle: creates their buildings and armies, and reports them to the client.</summary>
    public void AddNewPlayers()
    {
        for (var i = 0; i < battle.Players.Count; i++)
        {
            var player = battle.Players[i];
            // Arg.fps is the frame in which the player joins. When a battle is computed again, the list has all players from the start.
            if (player.HasJoined || player.Arg.fps > battle.Frame)
            {
                continue;
            }
            player.HasJoined = true;
            battle.Deployment.CreateBuildingsAndArmies(player);
            battle.Reports.SendEntry(player);
            foreach (var building in player.Buildings)
            {
                building.Plot = PlotOf(building);
                battle.Buffs.AddPermanentBuffs(building);
                battle.Reports.SendEntry(building);
            }
            if (player.IsDefender || player.Side == Side.Middle)
            {
                AddToField(player);
            }
        }
    }

    /// <summary>Moves a waiting island to another side of the field.</summary>
    public void ChangeSide(Player player, Side side)
    {
        if (player.IslandState != IslandState.Waiting || player.Side == side || player.Side == Side.Middle || side is < Side.Left or > Side.Down)
        {
            return;
        }
        var (oldSide, (oldX, oldY)) = (player.Side, FirstCellOf(player));
        player.Side = side;
        var (x, y) = FirstCellOf(player);
        var message = CreateMoveMessage(player, oldSide);
        (message.PosX, message.PosY) = (x - oldX, y - oldY);
        battle.Reports.Send(BMsgTypes._BMSG_ENTITY_MOVE, ref message);
        player.Buildings.ForEach(building => building.Plot = PlotOf(building));
    }

    /// <summary>Turns a waiting island.</summary>
    /// <param name="quarters">Number of quarter turns to the left.</param>
    public void Turn(Player player, int quarters)
    {
        if (player.IslandState != IslandState.Waiting || player.Side == Side.Middle)
        {
            return;
        }
        player.QuarterTurns += quarters;
        foreach (var building in player.Buildings)
        {
            var oldPlot = building.Plot;
            building.Plot = PlotOf(building);
            var message = CreateMoveMessage(player, player.Side);
            (message.id, message.type) = (building.Id, (int)UnitKind.Building);
            (message.TargetX, message.TargetY) = (building.Plot.MiddleX - oldPlot.MiddleX, building.Plot.MiddleY - oldPlot.MiddleY);
            battle.Reports.Send(BMsgTypes._BMSG_ENTITY_MOVE, ref message);
        }
    }

    /// <summary>Destroys a player's island with everything on it. Returns false if it had been destroyed before.</summary>
    public bool Destroy(Player player)
    {
        if (player.IslandState == IslandState.Destroyed)
        {
            return false;
        }
        player.IslandState = IslandState.Destroyed;
        for (var i = 0; i < battle.Units.Count; i++)
        {
            if (battle.Units[i] is { IsAlive: true } unit && unit.Player == player)
            {
                battle.Actions.Remove(unit, DeathKind.Fall);
            }
        }
        battle.Field.RemoveIsland(player);
        var message = new BMSG_DESTORY_PLAYER { fps = battle.Frame, dataLen = 1 };
        message.id[0] = player.Id;
        battle.Reports.Send(BMsgTypes._BMSG_DESTORY_PLAYER, ref message);
        return true;
    }

    /// <summary>Destroys the islands of this round's attackers. Defenders who stand on one of them leave the field.</summary>
    public void DestroyAttackingIslands()
    {
        const int millisecondsUntilReturn = 3000;
        for (var i = 0; i < battle.Units.Count; i++)
        {
            if (battle.Units[i] is { IsBuilding: false, IsFlying: false, IsAlive: true, Player.IsDefender: true } unit &&
                battle.Field.OwnerOf(battle.Field.Index(Measure.ToCell(unit.X), Measure.ToCell(unit.Y))) is not { IsDefender: true })
            {
                battle.Actions.Remove(unit, DeathKind.Withdrawn, millisecondsUntilReturn);
            }
        }
        foreach (var player in battle.Players)
        {
            if (player is { IsDefender: false, IslandState: not IslandState.Waiting })
            {
                Destroy(player);
            }
        }
    }

    /// <summary>Lets islands set out when it is their turn, and makes those that have arrived part of the field.</summary>
    /// <param name="time">Length of the frame in milliseconds.</param>
    public void Run(int time)
    {
        foreach (var player in battle.Players)
        {
            if (player.IslandState == IslandState.Waiting && player.StartFrame >= 0 && player.StartFrame <= battle.Frame) // -1 until the client has set it
            {
                if (battle.IsShowdown()) // a battle in an arena without islands, so nothing flies in
                {
                    AddToField(player);
                }
                else
                {
                    FlyIn(player);
                }
            }
            else if (player.IslandState == IslandState.Arriving && (player.TimeUntilArrival -= time) <= 0)
            {
                AddToField(player);
            }
        }
    }

    /// <summary>Starts the flight of an island towards the others.</summary>
    private void FlyIn(Player player)
    {
        var (x, y) = DirectionFrom(player.Side);
        var cells = DistanceToGround(player, x, y);
        var message = CreateMoveMessage(player, player.Side);
        (message.value, message.time) = ((x + y) * cells * Measure.Cell, _flightMilliseconds); // either x or y is 0
        message.endFps = battle.Frame + (_flightMilliseconds / SharedBattleRules.MinFrameMilliseconds);
        battle.Reports.Send(BMsgTypes._BMSG_ENTITY_MOVE, ref message);
        player.Buildings.ForEach(building => building.Plot = building.Plot.Moved(x * cells, y * cells));
        (player.IslandState, player.TimeUntilArrival) = (IslandState.Arriving, (int)Measure.Share(_flightMilliseconds, _arrivalShare));
    }

    /// <summary>Makes an island part of the field once it has arrived.</summary>
    private void AddToField(Player player)
    {
        player.IslandState = IslandState.Fighting;
        foreach (var building in player.Buildings)
        {
            (building.X, building.Y) = (building.Plot.MiddleX, building.Plot.MiddleY);
            if (!building.IsSmallBuilding) // a small building stands on another one, which blocks the cells already
            {
                building.BlockedCells = building.Plot.Shrunk(building.Edge);
                battle.Field.AddBuilding(building);
            }
            battle.Units.Add(building);
        }
        battle.Deployment.EnterGarrisons(player);
    }

    /// <summary>Returns the number of free cells from an island to the next ground in the direction (x, y). Without such ground, returns the usual gap.</summary>
    private int DistanceToGround(Player player, int x, int y)
    {
        var shortest = x == 0 && y == 0 ? 0 : int.MaxValue;
        foreach (var building in player.Buildings)
        {
            var plot = building.Plot;
            // Counts the free cells in front of each cell at the building's front edge.
            for (var i = 0; i < (x == 0 ? plot.Width : plot.Height); i++)
            {
                var (cellX, cellY) = x == 0 ? (plot.X + i, y > 0 ? plot.EndY : plot.Y - 1) : (x > 0 ? plot.EndX : plot.X - 1, plot.Y + i);
                for (var free = 0; free < shortest && battle.Field.Index(cellX, cellY) is >= 0 and var cell; free++, cellX += x, cellY += y)
                {
                    if (battle.Field.OwnerOf(cell) != null)
                    {
                        shortest = free;
                    }
                }
            }
        }
        return shortest == int.MaxValue ? _gap : shortest;
    }

    /// <summary>Returns the direction from a side of the field to the middle, as a step of one cell.</summary>
    private static (int X, int Y) DirectionFrom(Side side) => side switch
    {
        Side.Left => (1, 0),
        Side.Right => (-1, 0),
        Side.Up => (0, -1),
        Side.Down => (0, 1),
        _ => (0, 0),
    };

    private CellArea PlotOf(Unit building)
    {
        var (x, y) = FirstCellOf(building.Player);
        return building.PlotOnIsland.Turned(building.Player.QuarterTurns, _coreMiddle, _coreMiddle).Moved(x, y);
    }

    /// <summary>Returns the first cell of a player's island on the field. An island that flies in starts there.</summary>
    private (int X, int Y) FirstCellOf(Player player) => SharedBattleRules.FirstCellOf((int)player.Side, player.Arg.homeSize + _middleSize, _gap);

    /// <summary>Creates the message that an island moves. The caller adds how far.</summary>
    private BMSG_ENTITY_MOVE CreateMoveMessage(Player player, Side oldSide) => new()
    {
        fps = battle.Frame,
        endFps = battle.Frame + 1,
        playerId = player.Id,
        id = player.Id,
        type = (int)UnitKind.Island,
        camp = player.Arg.camp,
        dir = (short)oldSide,
        NewDir = (short)player.Side,
    };
}

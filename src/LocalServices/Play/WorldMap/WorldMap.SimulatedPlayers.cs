using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for what simulated players do there, and for the places of islands. A <c>CastleState</c> is the record of an island.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>When the next simulated player sets sail, in milliseconds of the clock.</summary>
    private long _nextVoyage;

    /// <summary>When simulated players begin to attack monsters, in milliseconds of the clock; 0 before the first voyage.</summary>
    private long _firstAttack;

    /// <summary>Sets whether others can challenge a player to a duel.</summary>
    public void SetAcceptsDuels(ulong user, bool isOpen)
    {
        if (Find(user) is { } island && island.Info.IsPvp != isOpen)
        {
            Change(island, changed => changed.Info.IsPvp = isOpen);
        }
    }

    /// <summary>Lets every third simulated player accept duels, and the others refuse them.</summary>
    private void LetSimulatedPlayersDuel()
    {
        foreach (var (index, simulatedPlayer) in _server.SimulatedPlayers.All.Index())
        {
            SetAcceptsDuels(simulatedPlayer.Role.UserId, index % 3 == 1);
        }
    }

    /// <summary>Now and then lets a simulated player attack a monster, or sail to a place near the cell where the island first appeared.</summary>
    private void LetSimulatedPlayersSail()
    {
        const int minCells = 3;
        const int maxCells = 9;
        var now = _server.Clock.Milliseconds;
        if (!_server.AreSimulatedPlayersActive || now < _nextVoyage)
        {
            return;
        }
        const int minPause = 10_000; // these times are in milliseconds
        const int maxPause = 30_000;
        const int timeWithoutAttacks = 60_000;
        _nextVoyage = now + Random.Shared.Next(minPause, maxPause);
        _firstAttack = _firstAttack == 0 ? now + timeWithoutAttacks : _firstAttack;
        var simulatedPlayer = ChooseSailor();
        if (Find(simulatedPlayer.Role.UserId) is not { Status: EM_PLAYER_CASTLE_STATUS.ENone } island || FindFirstCell(simulatedPlayer) is not { } firstCell)
        {
            return;
        }
        if (now >= _firstAttack && Random.Shared.Next(2) == 0 && LetAttackMonster(island))
        {
            return;
        }
        var goal = firstCell;
        for (var tries = 20; tries > 0 && (goal == SeaChart.CellOf(PositionOf(island)) || !IsRoomAt(goal, simulatedPlayer.Role.UserId)); tries--)
        {
            goal = CellTowards(firstCell, Random.Shared.NextDouble() * Math.Tau, Random.Shared.Next(minCells, maxCells));
        }
        Sail(island, SeaChart.MiddleOf(goal), argument: 0, sequence: 0); // 0, since no client has asked for it
    }

    /// <summary>
    /// Sends a simulated player to a player for a duel: one of the three free ones who are nearest in power. Returns the simulated player and the
    /// seconds until the arrival; null if none is free.
    /// </summary>
    public (ulong User, double Seconds)? SendChallenger(PlayerState player)
    {
        const int candidateCount = 3;
        if (!_server.AreSimulatedPlayersActive || Find(player.Role.UserId) is not { } host)
        {
            return null;
        }
        var candidates = _server.SimulatedPlayers.All.Where(simulatedPlayer => IsFree(simulatedPlayer.Role.UserId))
            .OrderBy(simulatedPlayer => Math.Abs((long)simulatedPlayer.Power.Power - (long)player.Power.Power)).Take(candidateCount).ToArray();
        if (candidates.Length == 0)
        {
            return null;
        }
        var id = Random.Shared.GetItems(candidates, 1)[0].Role.UserId;
        var freeCell = FindRoom(SeaChart.CellOf(PositionOf(host)), cell => IsRoomAt(cell, id), first: 1); // the nearest free cell
        Sail(Find(id)!, SeaChart.MiddleOf(freeCell), argument: 0, sequence: 0); // 0, since no client has asked for it
        return (id, Math.Max(0, Find(id)!.MarchEndTm - _server.Clock.Milliseconds) / 1000.0);

        bool IsFree(ulong user) =>
            _server.IsOnline(user) && _server.Teams.Of(user) == null && !_targets.ContainsKey(user) && Find(user) is { Status: EM_PLAYER_CASTLE_STATUS.ENone } island && island.MapType == host.MapType;
    }

    /// <summary>Chooses the simulated player who sails next. Those who lead others sail more often.</summary>
    private PlayerState ChooseSailor()
    {
        var simulatedPlayers = _server.SimulatedPlayers.All.Where(simulatedPlayer => _server.IsOnline(simulatedPlayer.Role.UserId)).ToArray();
        var leaders = Array.FindAll(simulatedPlayers, simulatedPlayer => Find(simulatedPlayer.Role.UserId)?.TeamSnakeList.Count > 0);
        return Random.Shared.GetItems(leaders.Length > 0 && Random.Shared.Next(2) == 0 ? leaders : simulatedPlayers, 1)[0];
    }

    /// <summary>Returns the users whose islands are near a user's. They get the user's chat messages to players nearby.</summary>
    public IEnumerable<ulong> FindNearby(ulong user)
    {
        const int maxDistance = 15;
        if (FindOwnOrCaptain(user) is not { } own)
        {
            return [];
        }
        var (x, y) = SeaChart.CellOf(PositionOf(own));
        return _islands.Keys.Where(other => other != user && FindOwnOrCaptain(other)! is var island && island.MapType == own.MapType
            && SeaChart.CellOf(PositionOf(island)) is var there && Math.Abs(there.X - x) <= maxDistance && Math.Abs(there.Y - y) <= maxDistance);
    }

    /// <summary>
    /// Finds the cell on which an island first appears. The cells form a spiral around the map's start, on which players and simulated players take
    /// turns. Returns null if there is no map.
    /// </summary>
    private (int X, int Y)? FindFirstCell(PlayerState player)
    {
        if (Chart.Start is not { } start)
        {
            return null;
        }
        var simulatedPlayer = _server.SimulatedPlayers.All.ToList().IndexOf(player);
        return FindRoom(start, cell => IsRoomAt(cell, player.Role.UserId), simulatedPlayer < 0 ? 0 : (2 * simulatedPlayer) + 1, step: 2);
    }

    /// <summary>Finds the first free cell on a spiral around another cell.</summary>
    /// <param name="isFree">Whether an island can be on a cell.</param>
    /// <param name="first">Index on the spiral of the first cell to try; 0 is the middle. Then every <paramref name="step"/>th one is tried.</param>
    private static (int X, int Y) FindRoom((int X, int Y) middle, Predicate<(int X, int Y)> isFree, int first = 0, int step = 1)
    {
        const double spacing = 2.6; // approximate distance between neighbouring cells of the spiral
        for (var index = first; ; index += step)
        {
            // The golden angle spreads the cells evenly.
            var cell = CellTowards(middle, index * Math.PI * (3 - Math.Sqrt(5)), spacing * Math.Sqrt(index));
            if (isFree(cell))
            {
                return cell;
            }
        }
    }

    /// <summary>Whether a user's island has room on a cell: at sea, and away from monsters and other islands.</summary>
    private bool IsRoomAt((int X, int Y) cell, ulong user) => Chart.IsSea(cell) && !Monsters.IsOccupied(cell) && IsApart(cell, user);

    /// <summary>Returns a position, or the nearest free one if an island there would overlap another island, an NPC or a monster.</summary>
    /// <param name="gapHere">
    /// Number of free cells that the given position needs between the island and others: 1 for an island that sails there, 2 for one that appears
    /// there at once. An NPC needs one free cell less.
    /// </param>
    private JPSWorldPoint FindBeside(JPSWorldPoint position, ulong user, int gapHere)
    {
        const int maxDistance = 20;
        var (x, y) = SeaChart.CellOf(position);
        // Other positions need two free cells, so that islands don't crowd together. Beside a monster, one is enough: islands attack from there.
        var gapElsewhere = Monsters.All.Any(monster => IsOn((x, y), monster, around: 1)) ? 1 : 2;
        var gapToNpcs = gapHere - 1;
        if (IsClear((x, y), Math.Min(gapHere, gapElsewhere)))
        {
            return position;
        }
        for (var distance = 1; distance < maxDistance; distance++)
        {
            var around = from right in Enumerable.Range(-distance, (2 * distance) + 1)
                         from up in Enumerable.Range(-distance, (2 * distance) + 1)
                         where Math.Max(Math.Abs(right), Math.Abs(up)) == distance
                         orderby Math.Abs(right) + Math.Abs(up)
                         select (x + right, y + up);
            foreach (var cell in around)
            {
                if (Chart.IsSea(cell) && Chart.Paths.IsFree(SeaChart.MiddleOf(cell)) && IsClear(cell, gapElsewhere))
                {
                    return SeaChart.MiddleOf(cell);
                }
            }
        }
        return position;

        bool IsClear((int X, int Y) cell, int gapToIslands) => IsApart(cell, user, gapToIslands)
            && Chart.Npcs.All(npc => !IsInSquare(cell, npc.Cell, npc.Width, around: gapToNpcs))
            && Monsters.All.All(monster => !IsOn(cell, monster, around: 0));
    }

    /// <summary>Whether a cell belongs to a monster, or is at most some cells away from it.</summary>
    private bool IsOn((int X, int Y) cell, MapUnit monster, int around) => IsInSquare(cell, monster.Cell, _server.Tables.Get<NPCInfoList>()._List[monster.NpcId].PlotWidth, around);

    /// <summary>Whether a cell belongs to a square, or is at most some cells away from it.</summary>
    /// <param name="middle">The square's middle cell. If the width is even, it is the one before the centre.</param>
    private static bool IsInSquare((int X, int Y) cell, (int X, int Y) middle, int width, int around)
    {
        var offset = ((width - 1) / 2) + around;
        var (across, up) = (cell.X - middle.X + offset, cell.Y - middle.Y + offset);
        return Math.Min(across, up) >= 0 && Math.Max(across, up) < width + (2 * around);
    }

    /// <summary>Whether no other island lies on a cell or within a gap around it.</summary>
    private bool IsApart((int X, int Y) cell, ulong user, int gap = 1) => Islands.All(island => island.Info.BaseInfo.UserId == user || !IsAround(cell, island, gap));

    /// <summary>Whether an island lies on a cell or at most some cells away, or is sailing there.</summary>
    private static bool IsAround((int X, int Y) cell, CastleState island, int gap = 1)
    {
        var (x, y) = SeaChart.CellOf(PositionOf(island.Info.StayPoint));
        return Math.Abs(x - cell.X) <= gap && Math.Abs(y - cell.Y) <= gap;
    }

    /// <summary>Returns the cell in a direction from another one.</summary>
    /// <param name="angle">The direction in radians.</param>
    /// <param name="distance">Distance in cells.</param>
    private static (int X, int Y) CellTowards((int X, int Y) cell, double angle, double distance) =>
        (cell.X + (int)Math.Round(distance * Math.Cos(angle)), cell.Y + (int)Math.Round(distance * Math.Sin(angle)));
}

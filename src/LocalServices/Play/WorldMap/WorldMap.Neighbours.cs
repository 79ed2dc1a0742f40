using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

internal sealed partial class WorldMap
{
    private long _nextTrip;

    /// <summary>When simulated players begin to attack monsters, in milliseconds of the clock. 0 until one could sail for the first time.</summary>
    private long _firstHunt;

    /// <summary>Sets whether others can challenge a player to a duel.</summary>
    public void OpenForDuels(ulong user, bool isOpen)
    {
        if (Find(user) is { } home && home.Info.IsPvp != isOpen)
        {
            Change(home, changed => changed.Info.IsPvp = isOpen);
        }
    }

    /// <summary>Lets every third simulated player accept duels at any time.</summary>
    private void LetNeighboursDuel()
    {
        foreach (var (index, neighbour) in _server.Neighbours.All.Index())
        {
            OpenForDuels(neighbour.Role.UserId, index % 3 == 1);
        }
    }

    /// <summary>Now and then lets a simulated player sail a short way, and back the next time.</summary>
    private void LetNeighboursSail()
    {
        const int minCells = 3;
        const int maxCells = 9;
        var now = _server.Clock.Milliseconds;
        if (!_server.IsLively || now < _nextTrip)
        {
            return;
        }
        _nextTrip = now + Random.Shared.Next(10_000, 30_000);
        _firstHunt = _firstHunt == 0 ? now + 60_000 : _firstHunt;
        var neighbour = FindTraveller();
        if (Find(neighbour.Role.UserId) is not { Status: EM_PLAYER_CASTLE_STATUS.ENone } home || FindBerth(neighbour) is not { } berth)
        {
            return;
        }
        if (now >= _firstHunt && Random.Shared.Next(2) == 0 && LetHunt(home))
        {
            return;
        }
        var goal = berth;
        for (var tries = 20; tries > 0 && (goal == SeaChart.CellOf(PlaceOf(home)) || !IsRoomAt(goal, neighbour.Role.UserId)); tries--)
        {
            goal = CellTowards(berth, Random.Shared.NextDouble() * Math.Tau, Random.Shared.Next(minCells, maxCells));
        }
        March(home, SeaChart.MiddleOf(goal), argument: 0, sequence: 0);
    }

    /// <summary>
    /// Sends a simulated player to a player for a duel: one of the three free ones who are nearest in power. Returns the simulated player and the
    /// seconds until the arrival; null if nobody is free.
    /// </summary>
    public (ulong User, double Seconds)? LetVisit(PlayerState player)
    {
        const int candidates = 3;
        if (!_server.IsLively || Find(player.Role.UserId) is not { } host)
        {
            return null;
        }
        var visitors = _server.Neighbours.All.Where(neighbour => IsFree(neighbour.Role.UserId))
            .OrderBy(neighbour => Math.Abs((long)neighbour.Power.Power - (long)player.Power.Power)).Take(candidates).ToArray();
        if (visitors.Length == 0)
        {
            return null;
        }
        var id = Random.Shared.GetItems(visitors, 1)[0].Role.UserId;
        var freeCell = FindRoom(SeaChart.CellOf(PlaceOf(host)), cell => IsRoomAt(cell, id), first: 1, step: 1);
        March(Find(id)!, SeaChart.MiddleOf(freeCell), argument: 0, sequence: 0);
        return (id, Math.Max(0, Find(id)!.MarchEndTm - _server.Clock.Milliseconds) / 1000.0);

        bool IsFree(ulong user) =>
            _server.IsOnline(user) && _server.Teams.Of(user) == null && !_hunts.ContainsKey(user) && Find(user) is { Status: EM_PLAYER_CASTLE_STATUS.ENone } home && home.MapType == host.MapType;
    }

    /// <summary>Chooses the simulated player who sails next. Those who lead others sail more often.</summary>
    private PlayerState FindTraveller()
    {
        var neighbours = _server.Neighbours.All.Where(neighbour => _server.IsOnline(neighbour.Role.UserId)).ToArray();
        var leaders = Array.FindAll(neighbours, neighbour => Find(neighbour.Role.UserId)?.TeamSnakeList.Count > 0);
        return Random.Shared.GetItems(leaders.Length > 0 && Random.Shared.Next(2) == 0 ? leaders : neighbours, 1)[0];
    }

    /// <summary>Returns the users who get the player's chat messages to players nearby.</summary>
    public IEnumerable<ulong> FindNear(ulong user)
    {
        const int maxDistance = 15;
        if (FindShown(user) is not { } own)
        {
            return [];
        }
        var (x, y) = SeaChart.CellOf(PlaceOf(own));
        return _homes.Keys.Where(other => other != user && FindShown(other)! is var home && home.MapType == own.MapType
            && SeaChart.CellOf(PlaceOf(home)) is var there && Math.Abs(there.X - x) <= maxDistance && Math.Abs(there.Y - y) <= maxDistance);
    }

    /// <summary>
    /// Finds the first place of an island. The places lie around the start like the seeds of a sunflower; every other one is for a simulated player.
    /// Returns null if there is no map.
    /// </summary>
    private (int X, int Y)? FindBerth(PlayerState player)
    {
        if (Chart.Start is not { } start)
        {
            return null;
        }
        var neighbour = _server.Neighbours.All.ToList().IndexOf(player);
        return FindRoom(start, cell => IsRoomAt(cell, player.Role.UserId), neighbour < 0 ? 0 : (2 * neighbour) + 1, step: 2);
    }

    /// <param name="first">Index of the first place to try, from the middle. Then every <paramref name="step"/>th one is tried.</param>
    private static (int X, int Y) FindRoom((int X, int Y) middle, Predicate<(int X, int Y)> isFree, int first, int step)
    {
        const double spacing = 2.6;
        for (var seed = first; ; seed += step)
        {
            var cell = CellTowards(middle, seed * Math.PI * (3 - Math.Sqrt(5)), spacing * Math.Sqrt(seed));
            if (isFree(cell))
            {
                return cell;
            }
        }
    }

    private bool IsRoomAt((int X, int Y) cell, ulong user) => Chart.IsOpen(cell) && !Monsters.AreAt(cell) && IsApart(cell, user);

    /// <summary>Returns a position or, if an island there would overlap another one, a person or a monster, the nearest free one.</summary>
    /// <param name="nearest">Smallest distance to others in cells: 1 when sailing, since the player sees them; 2 when jumping.</param>
    private JPSWorldPoint FindBeside(JPSWorldPoint position, ulong user, int nearest)
    {
        const int maxDistance = 20;
        var (x, y) = SeaChart.CellOf(position);
        var gap = Monsters.All.Any(monster => IsOn((x, y), monster, around: 1)) ? 1 : 2; // an island has to be near a monster to attack it
        if (IsClear((x, y), Math.Min(gap, nearest)))
        {
            return position;
        }
        for (var reach = 1; reach < maxDistance; reach++)
        {
            var around = from right in Enumerable.Range(-reach, (2 * reach) + 1)
                         from up in Enumerable.Range(-reach, (2 * reach) + 1)
                         where Math.Max(Math.Abs(right), Math.Abs(up)) == reach
                         orderby Math.Abs(right) + Math.Abs(up)
                         select (x + right, y + up);
            foreach (var cell in around)
            {
                if (Chart.IsOpen(cell) && Chart.Ways.IsFree(SeaChart.MiddleOf(cell)) && IsClear(cell, gap))
                {
                    return SeaChart.MiddleOf(cell);
                }
            }
        }
        return position;

        bool IsClear((int X, int Y) cell, int gap) => IsApart(cell, user, gap) && Chart.People.All(person => !IsOnPlot(cell, person.Cell, person.Width, around: nearest - 1))
            && Monsters.All.All(monster => !IsOn(cell, monster, around: 0));
    }

    private bool IsOn((int X, int Y) cell, MapUnit monster, int around) => IsOnPlot(cell, monster.Cell, _server.Tables.Get<NPCInfoList>()._List[monster.NpcId].PlotWidth, around);

    /// <param name="middle">The plot's middle cell. If the width is even, it is the one before the centre.</param>
    private static bool IsOnPlot((int X, int Y) cell, (int X, int Y) middle, int width, int around)
    {
        var before = ((width - 1) / 2) + around;
        var (across, up) = (cell.X - middle.X + before, cell.Y - middle.Y + before);
        return Math.Min(across, up) >= 0 && Math.Max(across, up) < width + (2 * around);
    }

    /// <summary>Whether no other island lies on a cell or within a gap around it.</summary>
    private bool IsApart((int X, int Y) cell, ulong user, int gap = 1) => Homes.All(home => home.Info.BaseInfo.UserId == user || !AreBeside(cell, home, gap));

    private static bool AreBeside((int X, int Y) cell, CastleState home, int gap = 1)
    {
        var (x, y) = SeaChart.CellOf(PlaceOf(home.Info.StayPoint));
        return Math.Abs(x - cell.X) <= gap && Math.Abs(y - cell.Y) <= gap;
    }

    private static (int X, int Y) CellTowards((int X, int Y) cell, double angle, double way) =>
        (cell.X + (int)Math.Round(way * Math.Cos(angle)), cell.Y + (int)Math.Round(way * Math.Sin(angle)));
}

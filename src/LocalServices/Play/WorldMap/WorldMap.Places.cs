using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for the places of islands: which cells are free, and which islands are near each other. A <c>CastleState</c> is the record of
/// an island.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>Returns the players whose islands are near a player's island.</summary>
    public IEnumerable<ulong> FindNearby(ulong user)
    {
        const int maxDistance = 15; // in cells
        if (FindOwnOrCaptainsIsland(user) is not { } userIsland)
        {
            return [];
        }
        var (x, y) = SeaChart.CellOf(PositionOf(userIsland));
        return _islands.Keys.Where(other => other != user && FindOwnOrCaptainsIsland(other)! is var island && island.MapType == userIsland.MapType
            && SeaChart.CellOf(PositionOf(island)) is var cell && Math.Abs(cell.X - x) <= maxDistance && Math.Abs(cell.Y - y) <= maxDistance);
    }

    /// <summary>Finds the cell on which a player's island first appears; null if there is no map. Every second cell is for simulated players.</summary>
    private (int X, int Y)? FindStartCell(PlayerState player)
    {
        if (Chart.Start is not { } start)
        {
            return null;
        }
        var simulatedIndex = _server.SimulatedPlayers.All.ToList().IndexOf(player); // -1 for a real player
        return FindFreeCell(start, cell => IsCellFree(cell, player.Role.UserId), first: simulatedIndex < 0 ? 0 : (2 * simulatedIndex) + 1, step: 2);
    }

    /// <summary>Finds the first free cell on a spiral around another cell.</summary>
    /// <param name="isFree">Whether an island can be on a cell.</param>
    /// <param name="first">Index of the first cell to try. The cells of the spiral are numbered from its middle, which is 0.</param>
    /// <param name="step">Difference between the indexes of the cells to try: 1 for each cell, 2 for every second one.</param>
    private static (int X, int Y) FindFreeCell((int X, int Y) middle, Predicate<(int X, int Y)> isFree, int first = 0, int step = 1)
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

    /// <summary>Whether a player's island has room on a cell: at sea, and away from monsters, treasures and other islands.</summary>
    private bool IsCellFree((int X, int Y) cell, ulong user) =>
        Chart.IsSea(cell) && !Monsters.IsOccupied(cell) && !IsNearTreasure(cell, maxDistance: 1) && IsAwayFromIslands(cell, user);

    /// <summary>Returns the given position if an island has room there, or else the nearest position with room.</summary>
    /// <param name="gap">Number of free cells that should be between the given position and the next island.</param>
    /// <param name="gapToNpcs">Number of free cells that should be between the island and the next NPC.</param>
    /// <param name="followers">The positions of islands in lines that must also be avoided.</param>
    private JPSWorldPoint FindFreePosition(JPSWorldPoint position, ulong user, int gap, int gapToNpcs, JPSWorldPoint[] followers)
    {
        const int maxDistance = 20;
        var (x, y) = SeaChart.CellOf(position);
        var isBesideMonster = Monsters.All.Any(monster => IsNearMonster((x, y), monster, maxDistance: 1));
        var gapAtOtherPositions = isBesideMonster ? 1 : 2; // islands gather beside monsters
        if (IsAwayFromOthers((x, y), Math.Min(gap, gapAtOtherPositions)))
        {
            return position;
        }
        for (var distance = 1; distance < maxDistance; distance++)
        {
            var ring = from right in Enumerable.Range(-distance, (2 * distance) + 1)
                       from up in Enumerable.Range(-distance, (2 * distance) + 1)
                       where Math.Max(Math.Abs(right), Math.Abs(up)) == distance
                       orderby Math.Abs(right) + Math.Abs(up)
                       select (x + right, y + up);
            foreach (var cell in ring)
            {
                if (Chart.IsSea(cell) && Chart.Paths.IsFree(SeaChart.MiddleOf(cell)) && IsAwayFromOthers(cell, gapAtOtherPositions))
                {
                    return SeaChart.MiddleOf(cell);
                }
            }
        }
        return position;

        bool IsAwayFromOthers((int X, int Y) cell, int gapToIslands) => IsAwayFromIslands(cell, user, gapToIslands)
            && followers.All(follower => !IsInSquare(cell, SeaChart.CellOf(follower), width: 1, maxDistance: gapToIslands))
            && Chart.Npcs.All(npc => !IsInSquare(cell, npc.Cell, npc.Width, maxDistance: gapToNpcs))
            && Monsters.All.All(monster => !IsNearMonster(cell, monster, maxDistance: 0))
            && !IsNearTreasure(cell, maxDistance: 0);
    }

    /// <summary>Returns the middle of an NPC or monster; null if there is none with this id. If there are several, chooses the nearest to a position.</summary>
    /// <param name="npcId">Id in the table of NPCs, which also contains the monsters.</param>
    private JPSWorldPoint? FindUnit(int npcId, JPSWorldPoint position)
    {
        var (x, y) = SeaChart.CellOf(position);
        var cells = Chart.Npcs.Where(npc => npc.Id == npcId).Select(static npc => npc.Cell)
            .Concat(Monsters.All.Where(monster => monster.NpcId == npcId).Select(static monster => monster.Cell)).ToArray();
        return cells.Length == 0 ? null : SeaChart.MiddleOf(cells.MinBy(cell => Math.Max(Math.Abs(cell.X - x), Math.Abs(cell.Y - y))));
    }

    /// <summary>Whether a cell belongs to a monster, or is at most <paramref name="maxDistance"/> cells away from the monster.</summary>
    public bool IsNearMonster((int X, int Y) cell, MapNpc monster, int maxDistance) => IsInSquare(cell, monster.Cell, _server.Tables.Get<NPCInfoList>()._List[monster.NpcId].PlotWidth, maxDistance);

    /// <summary>Whether a cell is in a square, or at most <paramref name="maxDistance"/> cells away from the square.</summary>
    /// <param name="middle">The square's middle cell. If the width is even, the one of the four middle cells with the smallest coordinates.</param>
    private static bool IsInSquare((int X, int Y) cell, (int X, int Y) middle, int width, int maxDistance)
    {
        var offset = ((width - 1) / 2) + maxDistance;
        var (across, up) = (cell.X - middle.X + offset, cell.Y - middle.Y + offset);
        return Math.Min(across, up) >= 0 && Math.Max(across, up) < width + (2 * maxDistance);
    }

    /// <summary>Whether all islands, except the player's own, are more than <paramref name="gap"/> cells away from a cell.</summary>
    private bool IsAwayFromIslands((int X, int Y) cell, ulong user, int gap = 1) =>
        Islands.All(island => island.Info.BaseInfo.UserId == user || !IsNearIsland(cell, island, gap));

    /// <summary>Whether an island or, if it is sailing, its goal is at most <paramref name="gap"/> cells away from a cell.</summary>
    private static bool IsNearIsland((int X, int Y) cell, CastleState island, int gap = 1)
    {
        var (x, y) = SeaChart.CellOf(ToPosition(island.Info.StayPoint)); // the goal of a sailing island
        return Math.Abs(x - cell.X) <= gap && Math.Abs(y - cell.Y) <= gap;
    }

    /// <summary>Returns the cell in a direction from another one.</summary>
    /// <param name="angle">The direction in radians.</param>
    /// <param name="distance">Distance in cells.</param>
    private static (int X, int Y) CellTowards((int X, int Y) cell, double angle, double distance) =>
        (cell.X + (int)Math.Round(distance * Math.Cos(angle)), cell.Y + (int)Math.Round(distance * Math.Sin(angle)));
}

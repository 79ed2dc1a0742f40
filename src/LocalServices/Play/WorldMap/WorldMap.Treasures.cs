using Vantor.Game.WorldMap;
using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for treasures: where the islands with treasures appear, which cells they take up, and whether a player is near enough to dig
/// there. An island that follows a captain counts as being where the captain's island is.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>Finds a place for an island with a treasure: open water near the player. Returns null if there is none.</summary>
    public JPSWorldPoint? FindTreasurePlace(ulong user)
    {
        const int minDistance = 8; // in cells
        const int maxDistance = 18;
        if (FindOwnOrCaptainsIsland(user) is not { } island)
        {
            return null;
        }
        for (var tries = 200; tries > 0; tries--)
        {
            var cell = CellTowards(SeaChart.CellOf(PositionOf(island)), Random.Shared.NextDouble() * Math.Tau, Random.Shared.Next(minDistance, maxDistance));
            if (IsCellFree(cell, user) && Chart.Paths.IsFree(SeaChart.MiddleOf(cell)))
            {
                return SeaChart.MiddleOf(cell);
            }
        }
        return null;
    }

    /// <summary>
    /// Whether a cell belongs to the treasure of a player who is online, or is at most <paramref name="maxDistance"/> cells away from it. A treasure
    /// is an island. After the player has dug, a guard may be there instead.
    /// </summary>
    private bool IsNearTreasure((int X, int Y) cell, int maxDistance)
    {
        const int width = 3; // in cells, of both the island and the guard
        return _server.Players.Any(player => player.Treasure is { } treasure
            && IsInSquare(cell, SeaChart.CellOf(new((int)treasure.PosX, (int)treasure.PosY)), width, maxDistance));
    }

    /// <summary>Whether a player's island is near a position.</summary>
    /// <param name="cells">The largest distance on each axis, in cells.</param>
    public bool IsNear(ulong user, int x, int y, int cells)
    {
        if (FindOwnOrCaptainsIsland(user) is not { } island)
        {
            return false;
        }
        var position = PositionOf(island);
        return Math.Max(Math.Abs(position.x - x), Math.Abs(position.y - y)) <= cells * Sea.CellSize;
    }
}

using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for treasures: where the islands with treasures appear, and whether a player is near enough to dig there. An island that
/// follows a captain counts as being where the captain's island is.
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
            if (IsRoomAt(cell, user) && Chart.Paths.IsFree(SeaChart.MiddleOf(cell)))
            {
                return SeaChart.MiddleOf(cell);
            }
        }
        return null;
    }

    /// <summary>Whether a user's island is near a position.</summary>
    /// <param name="cells">The largest distance on each axis, in cells. A cell is <see cref="SeaChart.CellSize"/> units of positions wide.</param>
    public bool IsNear(ulong user, int x, int y, int cells)
    {
        if (FindOwnOrCaptainsIsland(user) is not { } island)
        {
            return false;
        }
        var position = PositionOf(island);
        return Math.Max(Math.Abs(position.x - x), Math.Abs(position.y - y)) <= cells * SeaChart.CellSize;
    }
}

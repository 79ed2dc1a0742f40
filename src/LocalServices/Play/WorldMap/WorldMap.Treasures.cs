using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <content>The part of the world map for treasures: where they are, and who is near enough to dig.</content>
internal sealed partial class WorldMap
{
    /// <summary>Finds a place for a treasure: open water some way off the player. Returns null if there is none.</summary>
    public JPSWorldPoint? FindTreasurePlace(ulong user)
    {
        const int nearest = 8;
        const int farthest = 18;
        if (FindShown(user) is not { } home)
        {
            return null;
        }
        for (var tries = 200; tries > 0; tries--)
        {
            var cell = CellTowards(SeaChart.CellOf(PlaceOf(home)), Random.Shared.NextDouble() * Math.Tau, Random.Shared.Next(nearest, farthest));
            if (IsRoomAt(cell, user) && Chart.Ways.IsFree(SeaChart.MiddleOf(cell)))
            {
                return SeaChart.MiddleOf(cell);
            }
        }
        return null;
    }

    public bool IsNear(ulong user, int x, int y, int cells)
    {
        var position = FindShown(user) is { } home ? PlaceOf(home) : default;
        return Math.Max(Math.Abs(position.x - x), Math.Abs(position.y - y)) <= cells * SeaChart.CellSize;
    }
}

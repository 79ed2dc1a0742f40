using Vantor.BattleEngine;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>Calculates positions on the field, in cells. The field has one island in the middle and one on each side of it.</summary>
public static partial class GridMath
{
    /// <summary>Number of cells along one side of an island's ground.</summary>
    public const int kGridCnt = Lockstep.IslandSize;

    /// <summary>Factor from world units to the battle rules, which have no fractions and count in thousandths.</summary>
    public const int kFloatMultiple = 1000;

    /// <summary>The size of a cell, in world units.</summary>
    public static readonly Vector2 gridSize = new(BaseGrid.CellSize);

    /// <summary>Returns the cell that lies at an offset from another one.</summary>
    public static (int x, int y) GetMoveGrid((int x, int y) cell, (int x, int y) offset) => (cell.x + offset.x, cell.y + offset.y);

    /// <summary>Returns the first cell of an island next to the one in the middle. Despite the name, it isn't the middle of the island.</summary>
    /// <param name="position">The first cell of the island in the middle.</param>
    /// <param name="homeSizes">The sizes of both islands, in cells.</param>
    /// <param name="homeDist">The distance between both islands, in cells.</param>
    public static (int x, int y) GetDirectionCenter(E_Direction direction, (int x, int y) position, (int Middle, int Next) homeSizes, int homeDist)
    {
        var sizeSum = homeSizes.Middle + homeSizes.Next; // half of this lies between the middles of two islands that touch
        return GetMoveGrid(position, Lockstep.FirstCellOf((int)direction, sizeSum, homeDist));
    }
}

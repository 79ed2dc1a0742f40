using Vantor.BattleEngine;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>Calculates positions on the field, in cells. The field has one island in the middle and one on each side of it.</summary>
public static partial class GridMath
{
    /// <summary>Number of cells along one side of an island's ground.</summary>
    public const int kGridCnt = SharedBattleRules.IslandSize;

    /// <summary>Factor from world units to the coordinates of the battle rules, which are in thousandths of a world unit.</summary>
    public const int kFloatMultiple = 1000;

    /// <summary>The size of a cell, in world units.</summary>
    public static readonly Vector2 gridSize = new(BaseGrid.CellSize);

    /// <summary>Returns the cell that lies at an offset from another one.</summary>
    public static (int x, int y) GetMoveGrid((int x, int y) cell, (int x, int y) offset) => (cell.x + offset.x, cell.y + offset.y);

    /// <summary>Returns where a cell of an island lies on the field. Despite the method's name, this can be any cell.</summary>
    /// <param name="direction">The side of the field on which the island lies.</param>
    /// <param name="position">The cell on the island's own ground, such as the first cell of the core.</param>
    /// <param name="homeSizes">Side lengths, in cells, of the squares on which players can build: on the middle island, and on the island beside it.</param>
    /// <param name="homeDist">Number of cells between these two squares.</param>
    public static (int x, int y) GetDirectionCenter(E_Direction direction, (int x, int y) position, (int Middle, int Next) homeSizes, int homeDist)
    {
        var sizeSum = homeSizes.Middle + homeSizes.Next;
        return GetMoveGrid(position, SharedBattleRules.FirstCellOf((int)direction, sizeSum, homeDist));
    }
}

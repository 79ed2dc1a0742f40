using Vantor.BattleEngine;
using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>The field: one home in the middle and one on each side of it, in cells.</summary>
public static partial class GridMath
{
    /// <summary>Cells along one side of a home's ground.</summary>
    public const int kGridCnt = Lockstep.Home;

    /// <summary>The engine counts places in thousandths.</summary>
    public const int kFloatMultiple = 1000;

    /// <summary>Of a cell, in the world's units.</summary>
    public static readonly Vector2 gridSize = new(BaseGrid.CellSize);

    public static (int x, int y) GetMoveGrid((int x, int y) cell, (int x, int y) offset) => (cell.x + offset.x, cell.y + offset.y);

    /// <summary>Where a home comes to lie beside the one in the middle.</summary>
    /// <param name="homeSizes">Of both homes.</param>
    public static (int x, int y) GetDirectionCenter(E_Direction direction, (int x, int y) position, (int, int) homeSizes, int homeDist) =>
        GetMoveGrid(position, Lockstep.SlotOf((int)direction, homeSizes.Item1 + homeSizes.Item2, homeDist));
}

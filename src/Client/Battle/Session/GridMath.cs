using Vantor.Game.Map;

namespace Vantor.Battle;

/// <summary>The field: one home in the middle and one on each side of it, in cells.</summary>
public static class GridMath
{
    /// <summary>Cells along one side of a home's ground.</summary>
    public const int kGridCnt = 58;

    /// <summary>The engine counts places in thousandths.</summary>
    public const int kFloatMultiple = 1000;

    /// <summary>Of a cell, in the world's units.</summary>
    public static readonly Vector2 gridSize = new(BaseGrid.CellSize);

    public static (int x, int y) GetMoveGrid((int x, int y) cell, (int x, int y) offset) => (cell.x + offset.x, cell.y + offset.y);

    /// <summary>Where a home comes to lie beside the one in the middle.</summary>
    /// <param name="homeSizes">Of both homes.</param>
    public static (int x, int y) GetDirectionCenter(E_Direction direction, (int x, int y) position, (int, int) homeSizes, int homeDist)
    {
        var away = ((homeSizes.Item1 + homeSizes.Item2) / 2) + homeDist;
        var near = Math.Max(kGridCnt - away, 0);
        var far = Math.Min(kGridCnt + away, 2 * kGridCnt);
        return GetMoveGrid(position, direction switch
        {
            E_Direction.Left => (near, kGridCnt),
            E_Direction.Up => (kGridCnt, far),
            E_Direction.Right => (far, kGridCnt),
            E_Direction.Down => (kGridCnt, near),
            _ => (kGridCnt, kGridCnt),
        });
    }
}

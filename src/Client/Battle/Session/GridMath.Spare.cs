using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class GridMath
{
    /// <summary>The size of an island's ground, in cells.</summary>
    public static readonly (int x, int y) singleMapSize = (kGridCnt, kGridCnt);

    /// <summary>Returns the far corner of a cell, where both coordinates are largest, in thousandths of a cell.</summary>
    public static (int x, int y) GetRealPosition((int x, int y) cell) => ((cell.x + 1) * kFloatMultiple, (cell.y + 1) * kFloatMultiple);

    /// <summary>Returns the far corner of a cell, where both coordinates are largest, in thousandths of a cell.</summary>
    public static (int x, int y) GetRealPosition(int x, int y) => GetRealPosition((x, y));

    /// <summary>Returns the cell that lies n cells further along both axes.</summary>
    public static (int x, int y) GetMoveGrid((int x, int y) cell, int n) => GetMoveGrid(cell, (n, n));

    /// <summary>Returns the first cell of the island on one side of the field. The islands lie side by side, without a gap.</summary>
    public static (int x, int y) BattleMapOffsetPos(E_Direction direction) =>
        direction == E_Direction.None ? default : SharedBattleRules.FirstCellOf((int)direction, sizeSum: kGridCnt + kGridCnt, gap: 0);
}

using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class GridMath
{
    /// <summary>A home's ground.</summary>
    public static readonly (int x, int y) singleMapSize = (kGridCnt, kGridCnt);

    /// <summary>A cell's far corner, as the engine counts.</summary>
    public static (int x, int y) GetRealPosition((int x, int y) cell) => ((cell.x + 1) * kFloatMultiple, (cell.y + 1) * kFloatMultiple);

    public static (int x, int y) GetRealPosition(int x, int y) => GetRealPosition((x, y));

    public static (int x, int y) GetMoveGrid((int x, int y) cell, int n) => GetMoveGrid(cell, (n, n));

    /// <summary>The first cell of a side's ground.</summary>
    public static (int x, int y) BattleMapOffsetPos(E_Direction direction) => direction == E_Direction.None ? default : Lockstep.SlotOf((int)direction, 0, kGridCnt);
}

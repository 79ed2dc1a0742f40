using System.Numerics;

namespace Vantor.BattleEngine;

/// <summary>
/// Arithmetic in the units of the battle rules. All are whole numbers: thousandths of a world unit, milliseconds, shares in ten-thousandths.
/// </summary>
internal static class Measure
{
    public const int Cell = 1500;
    public const int Whole = 10_000;

    /// <summary>Converts a distance from the tables, which is in thousandths of a cell.</summary>
    public static int OfCells(int thousandths) => (int)((long)thousandths * Cell / 1000);

    /// <summary>Converts a speed from the tables, which is in hundredths of a cell per second.</summary>
    public static int OfSpeed(int hundredths) => hundredths * (Cell / 100);

    public static int ToCell(int position) => position < 0 ? -1 : position / Cell;

    public static int MiddleOf(int cell) => (cell * Cell) + (Cell / 2);

    public static long Share(long value, int share) => value * share / Whole;

    public static long Raised(long value, int share) => Share(value, Math.Max(0, Whole + share));

    public static long Square(long x, long y) => (x * x) + (y * y);

    public static int Length(long x, long y) => (int)Root(Square(x, y));

    /// <summary>Returns the square root, rounded down.</summary>
    public static long Root(long value)
    {
        if (value <= 0)
        {
            return 0;
        }
        var root = 1L << ((BitOperations.Log2((ulong)value) / 2) + 1);
        while (true)
        {
            var better = (root + (value / root)) / 2;
            if (better >= root)
            {
                return root;
            }
            root = better;
        }
    }
}

using System.Numerics;

namespace Vantor.BattleEngine;

/// <summary>
/// Arithmetic in the units of the battle rules. All are whole numbers: thousandths of a world unit, milliseconds, shares in ten-thousandths.
/// </summary>
internal static class Measure
{
    /// <summary>Width of a cell, in thousandths of a world unit.</summary>
    public const int Cell = 1500;
    /// <summary>A share of 100 %, in ten-thousandths.</summary>
    public const int HundredPercent = 10_000;

    /// <summary>Converts thousandths of a cell, which the tables use, to thousandths of a world unit.</summary>
    public static int FromTableDistance(int thousandths) => (int)((long)thousandths * Cell / 1000);

    /// <summary>Converts hundredths of a cell per second to thousandths of a world unit per second.</summary>
    public static int FromTableSpeed(int hundredths) => hundredths * (Cell / 100);

    /// <summary>Returns the column or row in which a position lies; -1 if the position is below 0.</summary>
    public static int ToCell(int position) => position < 0 ? -1 : position / Cell;

    /// <summary>Returns the position of the middle of a column or row, in thousandths of a world unit.</summary>
    public static int MiddleOf(int cell) => (cell * Cell) + (Cell / 2);

    /// <summary>Returns a part of a value. The share is in ten-thousandths.</summary>
    public static long Share(long value, int share) => value * share / HundredPercent;

    /// <summary>Returns a value raised by a share in ten-thousandths, or lowered if the share is below 0.</summary>
    public static long Raised(long value, int share) => Share(value, Math.Max(0, HundredPercent + share));

    /// <summary>Returns the squared length of a vector.</summary>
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

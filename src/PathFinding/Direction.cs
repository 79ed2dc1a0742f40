namespace Vantor.PathFinding;

/// <summary>The eight ways out of a cell, counter-clockwise from the right. Odd ones are diagonal, between the two straight ones beside them.</summary>
internal static class Direction
{
    public const int Count = 8;

    private static ReadOnlySpan<sbyte> Columns => [1, 1, 0, -1, -1, -1, 0, 1];
    private static ReadOnlySpan<sbyte> Rows => [0, 1, 1, 1, 0, -1, -1, -1];

    public static int X(int direction) => Columns[direction & 7];

    public static int Y(int direction) => Rows[direction & 7];

    public static bool IsDiagonal(int direction) => (direction & 1) != 0;
}

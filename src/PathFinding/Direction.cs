namespace Vantor.PathFinding;

/// <summary>The eight directions from a cell to its neighbours, numbered counter-clockwise from the right. Odd numbers are diagonal.</summary>
internal static class Direction
{
    public const int Count = 8;

    private static ReadOnlySpan<sbyte> Columns => [1, 1, 0, -1, -1, -1, 0, 1];
    private static ReadOnlySpan<sbyte> Rows => [0, 1, 1, 1, 0, -1, -1, -1];

    /// <summary>Returns by how many columns a step in this direction moves: -1, 0 or 1. Directions wrap around: 8 means 0.</summary>
    public static int X(int direction) => Columns[direction & 7];

    /// <summary>Returns by how many rows a step in this direction moves: -1, 0 or 1. Directions wrap around: 8 means 0.</summary>
    public static int Y(int direction) => Rows[direction & 7];

    public static bool IsDiagonal(int direction) => (direction & 1) != 0;
}

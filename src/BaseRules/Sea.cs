namespace Vantor.Game.WorldMap;

/// <summary>The measures of the sea. Client and servers must agree on them, because both compute where islands are on their way.</summary>
public static class Sea
{
    /// <summary>Side length of a cell, in the units of positions.</summary>
    public const int CellSize = 99;

    /// <summary>Speed of islands, in cells per second.</summary>
    public const int CellsPerSecond = 3;

    /// <summary>Distance between the middles of two islands that sail in a line, in the units of positions.</summary>
    public const int DistanceInLine = 170;
}

namespace Vantor.Game.Map;

/// <summary>The row of cells next to one side of a building. (X, Y) is the first cell.</summary>
/// <param name="Name">The side of the building: "left", "down", "right" or "top".</param>
/// <param name="Length">Number of cells in the row.</param>
public readonly record struct GridSide(string Name, int X, int Y, int StepX, int StepY, int Length);

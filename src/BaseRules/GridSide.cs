namespace Vantor.Game.Map;

/// <summary>A row of cells along one side of a building. It begins at (X, Y); each step leads to the next cell.</summary>
public readonly record struct GridSide(string Name, int X, int Y, int StepX, int StepY, int Length);

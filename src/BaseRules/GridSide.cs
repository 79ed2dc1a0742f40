namespace Vantor.Game.Map;

/// <summary>A row of cells along one side of a building.</summary>
public readonly record struct GridSide(string Name, int X, int Y, int StepX, int StepY, int Length);

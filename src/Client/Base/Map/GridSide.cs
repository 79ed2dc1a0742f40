namespace Vantor.Game.Map;

/// <summary>A row of cells along a building.</summary>
internal readonly record struct GridSide(string Name, int X, int Y, int StepX, int StepY, int Length);

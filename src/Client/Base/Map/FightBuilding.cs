namespace Vantor.Game.Map;

/// <summary>A building on the battlefield: its id there, its owner, and its first cell.</summary>
public readonly record struct FightBuilding(int MarkID, ulong UserID, int X, int Y);

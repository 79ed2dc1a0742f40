namespace Vantor.Game.Map;

/// <summary>A building on the field of a battle: its id there, its owner, and its first cell.</summary>
public readonly record struct FightBuilding(int MarkID, ulong UserID, int X, int Y);

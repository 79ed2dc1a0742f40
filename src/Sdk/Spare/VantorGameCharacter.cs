namespace Vantor.SDK;

/// <summary>The player's character in the game.</summary>
public sealed record VantorGameCharacter(string CharId, string CharName, string Level);

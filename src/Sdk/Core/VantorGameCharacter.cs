namespace Vantor.SDK;

/// <summary>Whom the player plays.</summary>
public sealed record VantorGameCharacter(string CharId, string CharName, string Level);

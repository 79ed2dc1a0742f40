namespace Vantor.Battle.Components;

/// <summary>Who has a place on the field.</summary>
/// <param name="playerID">The battle's number for the player.</param>
public readonly record struct PlayerInfo(int playerID, ulong userID, E_Direction direction);

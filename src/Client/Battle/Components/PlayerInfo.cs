namespace Vantor.Battle.Components;

/// <summary>A player on one side of the field.</summary>
/// <param name="playerID">The battle's number for the player.</param>
public readonly record struct PlayerInfo(int playerID, ulong userID, E_Direction direction);

namespace Vantor.Battle.Components;

/// <summary>A player on one side of the field.</summary>
/// <param name="playerID">The player's number in the battle.</param>
/// <param name="direction">The side of the field on which the player's island is.</param>
public readonly record struct PlayerInfo(int playerID, ulong userID, E_Direction direction);

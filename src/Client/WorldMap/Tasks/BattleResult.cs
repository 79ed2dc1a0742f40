namespace Vantor.Game.WorldMap;

/// <summary>How a battle for which the player left the map has ended. Tasks find it under its own name.</summary>
/// <param name="result">1 for a victory.</param>
public sealed record BattleResult(short endType, short eCombatType, int ePattern, int result, int participantCnt);

namespace Vantor.Game.WorldMap;

/// <summary>The result of the player's last battle, wherever it began.</summary>
/// <param name="endType">Why the battle has ended: an <c>E_EndType</c>.</param>
/// <param name="eCombatType">The kind of battle: an <c>E_CombatType</c>.</param>
/// <param name="ePattern">Whether the battle was fought or replayed: an <c>E_Pattern</c>.</param>
/// <param name="result">1 for a victory.</param>
/// <param name="participantCnt">Number of players in the battle.</param>
public sealed record BattleResult(short endType, short eCombatType, int ePattern, int result, int participantCnt);

namespace Vantor.BattleEngine;

/// <summary>One effect of a buff. <see cref="BuffEffect.Health"/> changes the unit's health by Source * Strength + Value.</summary>
/// <param name="Strength">
/// In ten-thousandths; 0 to use the strength of the skill that gives the buff. For <see cref="BuffEffect.Binding"/>, the id of another buff.
/// </param>
/// <param name="Value">Points of health; below 0 for a loss.</param>
/// <param name="Source">0 for nothing, 3 for the unit's maximum health, any other number for the attack of the unit that gives the buff.</param>
internal readonly record struct EffectEntry(BuffEffect Effect, int Strength, int Value, int Source);

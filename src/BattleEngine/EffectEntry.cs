namespace Vantor.BattleEngine;

/// <summary>One effect of a buff.</summary>
/// <param name="Strength">
/// In ten-thousandths; 0 to use the strength of the skill that gives the buff. For <see cref="BuffEffect.Binding"/>, the id of another buff.
/// </param>
/// <param name="Value">For a change of health: points that are added to those from the strength; below 0 for a loss.</param>
/// <param name="Source">
/// For a change of health, what is multiplied by the strength: 3 the unit's maximum health, 0 nothing (only <c>Value</c> counts), otherwise the
/// giver's attack.
/// </param>
internal readonly record struct EffectEntry(BuffEffect Effect, int Strength, int Value, int Source);

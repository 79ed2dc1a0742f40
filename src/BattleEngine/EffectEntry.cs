namespace Vantor.BattleEngine;

/// <summary>One effect of a buff.</summary>
/// <param name="Strength">
/// In ten-thousandths; 0 to use the strength of the skill that gives the buff. For <see cref="BuffEffect.Binding"/>, the id of another buff.
/// </param>
/// <param name="Value">For a change of health, the points in addition to the share of <paramref name="Source"/>; below 0 for a loss.</param>
/// <param name="Source">
/// For a change of health, the value of which <paramref name="Strength"/> is a share: 0 for none, 3 for the unit's maximum health. Other numbers stand for
/// the attack of the unit that gives the buff.
/// </param>
internal readonly record struct EffectEntry(BuffEffect Effect, int Strength, int Value, int Source);

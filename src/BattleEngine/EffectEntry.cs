namespace Vantor.BattleEngine;

/// <summary>One effect of a buff.</summary>
/// <param name="Share">
/// Strength in ten-thousandths; 0 to use that of the skill that gives the buff. For <see cref="BuffEffect.Binding"/>, the id of another buff.
/// </param>
/// <param name="Value">For a change of health: points that are added to those from the strength; below 0 for a loss.</param>
/// <param name="Source">
/// For a change of health, what the strength is a part of: 0 nothing, 3 the maximum health of the unit with the buff, else the attack of the giver.
/// </param>
internal readonly record struct EffectEntry(BuffEffect Effect, int Share, int Value, int Source);

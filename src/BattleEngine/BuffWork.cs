namespace Vantor.BattleEngine;

/// <summary>One thing that a buff does.</summary>
/// <param name="Share">In ten-thousandths; 0 for that of the skill that brings it.</param>
/// <param name="Source">Of what: 3 the health of the one who has the buff, 0 nothing, else the attack of the one who gave it.</param>
internal readonly record struct BuffWork(BuffEffect Effect, int Share, int Value, int Source);

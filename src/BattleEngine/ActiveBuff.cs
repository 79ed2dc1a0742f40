namespace Vantor.BattleEngine;

/// <summary>A buff that is active on a unit.</summary>
/// <param name="strength">See <see cref="Strength"/>.</param>
/// <param name="healthLimit">See <see cref="HealthLimit"/>.</param>
internal sealed class ActiveBuff(Buff buff, Unit giver, int strength, int healthLimit)
{
    public readonly Buff Buff = buff;
    public readonly Unit Giver = giver;
    /// <summary>The buff counts only while the unit's health is at or below this part of its maximum, in ten-thousandths; 0 for always.</summary>
    public readonly int HealthLimit = healthLimit;
    /// <summary>Strength in ten-thousandths, for effects of the buff that have no strength of their own; 0 for none.</summary>
    public readonly int Strength = strength;

    /// <summary>Milliseconds until the buff ends; below 0 if it lasts as long as the unit lives.</summary>
    public int TimeLeft { get; set; }

    /// <summary>Milliseconds until the buff acts again. Not used if <see cref="BuffArg.heartbeatTime"/> is 0.</summary>
    public int TimeUntilHeartbeat { get; set; } = buff.Arg.heartbeatTime;

    /// <summary>How many times the buff is stacked.</summary>
    public int Layers { get; set; } = 1;

    /// <summary>
    /// Returns the strength of an effect in ten-thousandths. If none is set, returns 1, because <see cref="Unit.HasEffect"/> ignores effects with the
    /// strength 0.
    /// </summary>
    public int StrengthOf(EffectEntry effect)
    {
        if (effect.Strength != 0)
        {
            return effect.Strength;
        }
        return Strength != 0 ? Strength : 1;
    }
}

namespace Vantor.BattleEngine;

/// <summary>Calculates how a hero's values grow with the level: by the same factor every 1.7 levels.</summary>
internal static class Growth
{
    // Factors are fixed-point numbers with this number of bits after the point: floating-point results could differ between devices.
    private const int _fractionBits = 32;
    // Values grow in steps of a tenth of a level, so 1.7 levels have 17 steps.
    private const int _stepsPerLevel = 10;
    private const int _stepsPerGrowth = 17;

    /// <summary>Returns a value at a level.</summary>
    /// <param name="value">The value at level 1.</param>
    /// <param name="growth">The growth for every 1.7 levels, in ten-thousandths.</param>
    /// <param name="bonus">Added to the grown value, in ten-thousandths of it. The result is rounded once, at the end.</param>
    public static long Grow(long value, int growth, int level, int bonus = 0)
    {
        var factor = (UInt128)1 << _fractionBits;
        if (growth > 0 && level > 1)
        {
            factor = Power(RootOf(factor * (UInt128)(Measure.HundredPercent + growth) / Measure.HundredPercent), (level - 1) * _stepsPerLevel);
        }
        var raised = (UInt128)value * factor * (UInt128)Math.Max(0, Measure.HundredPercent + bonus) / Measure.HundredPercent;
        return (long)((raised + ((UInt128)1 << (_fractionBits - 1))) >> _fractionBits);
    }

    /// <summary>Returns the 17th root of a number.</summary>
    private static UInt128 RootOf(UInt128 power)
    {
        var root = (UInt128)1 << _fractionBits;
        for (var bit = (UInt128)1 << (_fractionBits - 1); bit > 0; bit >>= 1)
        {
            if (Power(root + bit, _stepsPerGrowth) <= power)
            {
                root += bit;
            }
        }
        return root;
    }

    private static UInt128 Power(UInt128 value, int exponent)
    {
        var result = (UInt128)1 << _fractionBits;
        for (; exponent > 0; exponent >>= 1)
        {
            if ((exponent & 1) != 0)
            {
                result = (result * value) >> _fractionBits;
            }
            value = (value * value) >> _fractionBits;
        }
        return result;
    }
}

namespace Vantor.BattleEngine;

/// <summary>Random number generator with the same results on every device.</summary>
internal sealed partial class Dice(int seed)
{
    private ulong _state = ((ulong)(uint)seed * 0x9E3779B97F4A7C15) + 0x1234567;

    /// <summary>The last number drawn. Part of the battle's result, to compare the results of several devices.</summary>
    public int Last { get; private set; }

    /// <summary>Returns a number from 0 up to, but not including, the limit.</summary>
    public int Next(int limit)
    {
        // A linear congruential generator with its usual constants.
        _state = (_state * 6364136223846793005) + 1442695040888963407;
        Last = (int)((_state >> 33) % (ulong)Math.Max(1, limit));
        return Last;
    }

    /// <summary>Decides at random whether something with this chance happens.</summary>
    /// <param name="chance">In ten-thousandths. No number is drawn if the outcome is certain.</param>
    public bool Succeeds(int chance) => chance >= Measure.HundredPercent || (chance > 0 && Next(Measure.HundredPercent) < chance);
}

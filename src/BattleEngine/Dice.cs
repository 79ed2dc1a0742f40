namespace Vantor.BattleEngine;

/// <summary>Random numbers that are the same on every machine.</summary>
internal sealed class Dice(int seed)
{
    private ulong _state = ((ulong)(uint)seed * 0x9E3779B97F4A7C15) + 0x1234567;

    public int Seed => seed;

    /// <summary>The number drawn last: goes into the result, so that others can compare.</summary>
    public int Last { get; private set; }

    /// <summary>From 0 to below the limit.</summary>
    public int Next(int limit)
    {
        _state = (_state * 6364136223846793005) + 1442695040888963407;
        Last = (int)((_state >> 33) % (ulong)Math.Max(1, limit));
        return Last;
    }

    /// <param name="share">In ten-thousandths. What is certain or impossible takes no throw.</param>
    public bool Hits(int share) => share >= Measure.Whole || (share > 0 && Next(Measure.Whole) < share);
}

using Vantor.Battle.Widgets;

namespace Vantor;

/// <summary>A component for trying things out: a flashing health bar, and rounded random numbers.</summary>
public sealed class @test : Component
{
    public HealthBarComponent healthComponent = null!;

    /// <summary>
    /// Rounds <paramref name="r"/> to the nearest of <paramref name="cnt"/> evenly spaced values from 0 to 2. A number halfway
    /// is rounded down.
    /// </summary>
    public static float TestRandom(int cnt, float r)
    {
        var step = 2f / (cnt - 1);
        return (MathF.Ceiling((r / step) - 0.5f) * step) + 0f; // adding 0 turns -0 into 0
    }

    public void Flare() => healthComponent.Flare();

    protected override void Started()
    {
        for (var i = 0; i < 10; i++)
        {
            Log.Info($"i:{i} === random: {TestRandom(Random.Shared.Next(2, 10))}");
        }
    }

    private static float TestRandom(int cnt)
    {
        var r = Random.Shared.NextSingle() * 2;
        Log.Info($"r: {r}");
        return TestRandom(cnt, r);
    }
}

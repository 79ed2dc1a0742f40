using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Building;

/// <summary>What keeps a building from rising, how many can be worked on at once, and what it costs not to wait.</summary>
public static class Construction
{
    /// <summary>The rest that the player may skip for nothing, in seconds.</summary>
    public const int FreeSeconds = 300;

    /// <summary>Gems that finish the remaining seconds at once: about one for two minutes, and a little less for long times.</summary>
    public static int GemsFor(long seconds)
    {
        var paid = Math.Max(0, seconds - FreeSeconds);
        return (int)MathF.Ceiling(paid / 120f * MathF.Pow(0.9993f, paid / 3600f));
    }

    /// <param name="hasSecond">The one whom the player keeps.</param>
    /// <param name="hasExtra">The one who was hired for some days.</param>
    public static int CountBuilders(bool hasSecond, bool hasExtra) => 1 + (hasSecond ? 1 : 0) + (hasExtra ? 1 : 0);

    /// <summary>Whether all that must stand before is high enough.</summary>
    /// <param name="condition">Null if nothing must.</param>
    /// <param name="levelOf">The level of a kind, from 0 on.</param>
    public static bool IsMet(UpCondition? condition, Func<int, int> levelOf) =>
        condition == null || condition.ConditionDic.All(needed => levelOf(needed.Key) >= needed.Value);
}

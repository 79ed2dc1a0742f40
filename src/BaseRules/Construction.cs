using Vantor.Data.Scheme.Info;

namespace Vantor.Sys.Building;

/// <summary>How many buildings may stand, what keeps one from rising, how many can be worked on at once, and what it costs not to wait.</summary>
public static class Construction
{
    /// <summary>The flag beside which a hero stands: the only building of which there can be several. Its kin have this change type, and share its allowance.</summary>
    public const int HeroCamp = 7;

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

    /// <summary>How many of these may stand on an island while its core has this level.</summary>
    public static int AllowedAt(BuildingInfoList table, int building, int level) =>
        table.CoreCrystalInfluence.GetValueOrDefault(level)?._List.Find(limit => limit.BuildingId == building)?.Num ?? 0;

    /// <summary>The same for a guild's territory.</summary>
    public static int AllowedAt(GuildBuildingInfoList table, int building, int level) =>
        table.CoreCrystalInfluence.GetValueOrDefault(level)?._List.Find(limit => limit.BuildingId == building)?.Num ?? 0;

    /// <summary>It rises with the core, never by itself.</summary>
    public static bool FollowsCore(BuildingBaseInfo building) => building.ArenaUn == 1;

    /// <summary>Cards raise the whole kind to this level. Where none are asked for, builders raise one building after the other.</summary>
    public static bool NeedsCards(BuildingLevelInfo level) => level.UpItem.Count > 0;

    /// <summary>Builders raise it. Other kinds rise by their cards or with the core.</summary>
    public static bool HasBuilders(BuildingBaseInfo building) =>
        !FollowsCore(building) && building.BuildingLevelInfoList.ElementAtOrDefault(1) is { } first && !NeedsCards(first);

    /// <summary>Whether all that must stand before is high enough.</summary>
    /// <param name="condition">Null if nothing must.</param>
    /// <param name="levelOf">The level of a kind, from 0 on.</param>
    public static bool IsMet(UpCondition? condition, Func<int, int> levelOf) =>
        condition == null || condition.ConditionDic.All(needed => levelOf(needed.Key) >= needed.Value);
}

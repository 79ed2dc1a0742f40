using Vantor.Data.Scheme.Info;
using Vantor.Net.Msg;

namespace Vantor.Sys.Building;

/// <summary>The rules for constructing and upgrading buildings.</summary>
public static class Construction
{
    /// <summary>
    /// Id of the player's hero camp in the building table. All buildings with this <see cref="BuildingBaseInfo.ChangeType"/> count as hero camps.
    /// </summary>
    public const int HeroCamp = 7;

    /// <summary>Seconds until a resource can be collected again from its producers.</summary>
    public const int SecondsBetweenHarvests = 300;

    /// <summary>The <see cref="BuildingBaseInfo.SubType"/> of buildings that produce or store a resource.</summary>
    private const int _producerOrStorage = 3;

    /// <summary>Remaining construction time that the player can skip for free, in seconds.</summary>
    public const int FreeSeconds = 300;

    /// <summary>Returns the price in gems for skipping the remaining seconds. The last <see cref="FreeSeconds"/> are free.</summary>
    public static int GemsFor(long seconds)
    {
        const float secondsPerGem = 120;
        const float priceFactorPerHour = 0.9993f;
        const float secondsAnHour = 3600;
        var paidSeconds = Math.Max(0, seconds - FreeSeconds);
        return (int)MathF.Ceiling(paidSeconds / secondsPerGem * MathF.Pow(priceFactorPerHour, paidSeconds / secondsAnHour));
    }

    /// <summary>Returns the resource that a kind of building produces, as a number of <see cref="ResourceType"/>; -1 if it produces none.</summary>
    public static int ProducedBy(BuildingBaseInfo building) => building is { SubType: _producerOrStorage, Protype: >= 0 } ? building.Protype : -1;

    /// <summary>
    /// Returns the resource that a kind of building stores for the island, as a number of <see cref="ResourceType"/>; -1 if it stores none. The core isn't
    /// included, although it stores gold and crystal.
    /// </summary>
    public static int StoredBy(BuildingBaseInfo building) => building is { SubType: _producerOrStorage, Protype: < 0, InType: >= 0 } ? building.InType : -1;

    /// <summary>Whether a kind of building is the core. Each look of the core is a kind of its own.</summary>
    public static bool IsCore(BuildingBaseInfo building) => building is { BuildingType: 1, SubType: 1 };

    /// <summary>Returns the id of a kind of building, but 1 for every look of the core.</summary>
    public static int KindWithoutLook(BuildingInfoList table, int building) => table._List.GetValueOrDefault(building) is { } kind && IsCore(kind) ? 1 : building;

    /// <summary>Returns how many builders the player has: one for each building that can be worked on at once.</summary>
    /// <param name="hasSecond">Whether the player has the permanent second builder.</param>
    /// <param name="hasExtra">Whether the player has hired a builder for some days.</param>
    public static int CountBuilders(bool hasSecond, bool hasExtra) => 1 + (hasSecond ? 1 : 0) + (hasExtra ? 1 : 0);

    /// <summary>Returns how many buildings of a kind an island can have at a level of its core.</summary>
    public static int AllowedAt(BuildingInfoList table, int building, int level) =>
        table.CoreCrystalInfluence.GetValueOrDefault(level)?._List.Find(limit => limit.BuildingId == building)?.Num ?? 0;

    /// <summary>Returns how many buildings of a kind a guild's territory can have at a level of its core.</summary>
    public static int AllowedAt(GuildBuildingInfoList table, int building, int level) =>
        table.CoreCrystalInfluence.GetValueOrDefault(level)?._List.Find(limit => limit.BuildingId == building)?.Num ?? 0;

    /// <summary>Whether a kind of building stands on other buildings, and has no cells of its own. False if <paramref name="building"/> is null.</summary>
    public static bool IsSmallBuilding(BuildingBaseInfo? building)
    {
        const int smallBuildingType = 5;
        return building?.SubType == smallBuildingType;
    }

    /// <summary>Whether buildings of this kind gain their levels together with the core, and are never upgraded on their own.</summary>
    public static bool FollowsCore(BuildingBaseInfo building) => building.ArenaUn == 1; // despite its name, the column has nothing to do with arenas

    /// <summary>Whether the level requires cards, which upgrade all buildings of a kind.</summary>
    public static bool NeedsCards(BuildingLevelInfo level) => level.UpItem.Count > 0;

    /// <summary>Whether builders upgrade this kind of building. Some kinds gain levels by cards or with the core instead.</summary>
    public static bool IsUpgradedByBuilders(BuildingBaseInfo building) =>
        !FollowsCore(building) && building.BuildingLevelInfoList.ElementAtOrDefault(1) is { } secondLevel && !NeedsCards(secondLevel);

    /// <summary>Returns which levels of other buildings a level requires; null if it requires none.</summary>
    /// <param name="conditions">The table's conditions, for the buildings of an island or of a guild.</param>
    public static UpCondition? ConditionOf(Dictionary<int, UpCondition> conditions, int building, int level)
    {
        const int levelsPerBuilding = 10_000; // the keys are the id of the kind of building times this number, plus the level
        return conditions.GetValueOrDefault((building * levelsPerBuilding) + level);
    }

    /// <summary>Whether the player has reached the levels that an upgrade requires of certain kinds of buildings.</summary>
    /// <param name="condition">The requirements; null if there are none.</param>
    /// <param name="levelOf">Returns the highest level among the player's buildings of a kind: 0 for the first level, -1 for a locked kind.</param>
    public static bool IsMet(UpCondition? condition, Func<int, int> levelOf) =>
        condition == null || condition.ConditionDic.All(needed => levelOf(needed.Key) >= needed.Value);
}

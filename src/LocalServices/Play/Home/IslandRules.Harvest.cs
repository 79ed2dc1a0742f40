using BuildingMsg;
using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <content>
/// The part of the island's rules for producers: mines and wells, which produce gold or crystal. All producers of a resource are emptied together.
/// </content>
internal sealed partial class IslandRules
{
    /// <summary>What each producer still held after its resource was last collected.</summary>
    public IEnumerable<MSG_INNER_DB_RESOURCES_BUILD_INFO> ResourcesLeftInProducers =>
        Buildings.Where(building => ProducedBy(building) > 0).Select(building => new MSG_INNER_DB_RESOURCES_BUILD_INFO { IndexId = building.IndexId, ResourceNum = building.Unclaimed });

    /// <summary>
    /// Collects a resource from all its producers, as far as the storages have room. Returns why this isn't possible, or <see cref="Refusal.None"/>.
    /// </summary>
    /// <param name="indexId">Index of any building that produces the resource.</param>
    /// <param name="bonusOf">Returns the bonus for a resource in percent. The bonus needs room as well.</param>
    /// <param name="collected">Receives the amount from each producer.</param>
    /// <param name="gain">What the player gets. The caller adds it to the purse.</param>
    public Refusal Collect(int indexId, Purse purse, Func<ResourceType, int> bonusOf, List<INNER_BUILD_RESOURCE_GET> collected, out QuestReward gain)
    {
        gain = new();
        var type = Find(indexId) is { } building ? ProducedBy(building) : -1;
        if (type <= 0)
        {
            return Refusal.Unspecified;
        }
        var now = _clock.Seconds;
        var secondsSinceCollection = now - GetLastCollectionTime(type);
        if (secondsSinceCollection < Construction.SecondsBetweenHarvests - _clockTolerance)
        {
            return Refusal.TooEarly;
        }
        var percent = 100 + bonusOf((ResourceType)type);
        var space = Math.Max(0, Capacity(type) - purse.Amount(-type)); // a negative id stands for a resource
        var maxTaken = ((space * 100) + percent - 1) / percent; // with the bonus, this amount fills the space; rounded up
        foreach (var producer in Buildings.Where(building => ProducedBy(building) == type))
        {
            var row = RowOf(producer);
            var producedPerSecond = row.Productivity / 10_000.0; // the table has ten-thousandths
            var maxHeld = row.InNum;
            var held = (long)Math.Min(maxHeld, producer.Unclaimed + (producedPerSecond * secondsSinceCollection));
            var taken = Math.Clamp(held, 0, maxTaken);
            producer.Unclaimed = held - taken;
            maxTaken -= taken;
            collected.Add(new INNER_BUILD_RESOURCE_GET { IndexId = producer.IndexId, GetNum = (int)taken });
        }
        SetLastCollectionTime(type, now);
        gain = Purse.Resource((ResourceType)type, (int)Math.Min(space, collected.Sum(static producer => (long)producer.GetNum) * percent / 100));
        return Refusal.None;
    }

    /// <summary>Whether the storages have room for any resource that the island produces.</summary>
    public bool HasRoomForHarvest(Purse purse) => Buildings.Select(ProducedBy).Any(type => type > 0 && purse.Amount(-type) < Capacity(type)); // a negative id stands for a resource

    /// <summary>Returns how much of a resource the island produces in an hour.</summary>
    public long ProductionOf(int type) => Buildings.Where(building => ProducedBy(building) == type).Sum(building => (long)RowOf(building).ProductivityHour);

    /// <summary>Returns the resource that a building produces, or -1 if it produces none.</summary>
    private int ProducedBy(PlacedBuilding building) => building.Level >= 0 ? Construction.ProducedBy(KindOf(building.BuildingId)) : -1;

    /// <summary>Returns how much of a resource the core and the storages can hold.</summary>
    public long Capacity(int type)
    {
        var coreCapacity = type == (int)ResourceType.RT_Gold ? Limits.GoldNum : Limits.CrystalNum;
        return coreCapacity + Buildings
            .Where(building => building.Level >= 0 && Construction.StoredBy(KindOf(building.BuildingId)) == type)
            .Sum(building => (long)RowOf(building).InNum);
    }

    /// <summary>Returns when a resource was last collected, in seconds of the server clock.</summary>
    private long GetLastCollectionTime(int type) =>
        type == (int)ResourceType.RT_Gold ? _player.Role.MiddleGoldBuildRefreshTm : _player.Role.MiddleCrystalBuildRefreshTm;

    private void SetLastCollectionTime(int type, long time)
    {
        if (type == (int)ResourceType.RT_Gold)
        {
            _player.Role.MiddleGoldBuildRefreshTm = time;
            return;
        }
        _player.Role.MiddleCrystalBuildRefreshTm = time;
    }
}

using Vantor.Sys.Building;

namespace Vantor.LocalServices;

/// <content>
/// The part of the island's rules for the levels of buildings, and the time that upgrades take. Levels begin at 0. Builders upgrade single buildings.
/// Building cards are items that upgrade all buildings of a kind.
/// </content>
internal sealed partial class IslandRules
{
    /// <summary>Seconds by which the client's clock can be ahead of the server's.</summary>
    private const int _clockTolerance = 3;

    /// <summary>Whether the core or an unlocked kind of building hasn't reached its highest level. Kinds that rise with the core don't count.</summary>
    public bool HasUpgradesLeft => RowOf(Core.BuildingId, Core.Level + 1) != null
        || KindLevels.Any(kind => !IsCore(kind.Key) && !FollowsCore(kind.Key) && RowOf(kind.Key, kind.Value + 1) != null);

    /// <summary>Lets a builder start to upgrade a single building. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal StartUpgrade(PlacedBuilding building, Purse purse)
    {
        if (building.DoneAt > 0 || Buildings.Count(other => other.DoneAt > 0) >= CountBuilders())
        {
            return Refusal.Busy;
        }
        if (RowOf(building.BuildingId, building.Level + 1) is not { } next)
        {
            return Refusal.IsHighest;
        }
        var isPlayerLevelTooLow = building == Core && building.Level + 2 > CoreLimit(); // + 2: the next level, counted from 1
        if (isPlayerLevelTooLow || FollowsCore(building.BuildingId) || !HasRequiredBuildings(building.BuildingId, building.Level + 1))
        {
            return Refusal.ConditionsNotMet;
        }
        if (!purse.Pay([.. next.UpItem, Purse.Resource(ResourceType.RT_Gold, next.UpConsume_GOLD), Purse.Resource(ResourceType.RT_Crystal, next.UpConsume_MAGIC)]))
        {
            return Refusal.TooExpensive;
        }
        building.DoneAt = _clock.Seconds + next.UpTime;
        return Refusal.None;
    }

    /// <summary>Finishes an upgrade for gems. In the last minutes of an upgrade, this is free.</summary>
    public Refusal SpeedUp(PlacedBuilding building, Purse purse)
    {
        if (building.DoneAt == 0)
        {
            return Refusal.None;
        }
        if (!purse.Pay(Purse.Resource(ResourceType.RT_Gem, Construction.GemsFor(building.DoneAt - _clock.Seconds - _clockTolerance))))
        {
            return Refusal.TooExpensive;
        }
        building.DoneAt = _clock.Seconds;
        return Refusal.None;
    }

    /// <summary>Shortens an upgrade with items. If the upgrade has already ended, no items are used.</summary>
    public Refusal SpeedUp(PlacedBuilding building, int itemId, int count, Purse purse)
    {
        var seconds = _tables.Get<ItemInfoList>()._List.GetValueOrDefault(itemId)?.value1 ?? 0;
        if (seconds <= 0 || count <= 0)
        {
            return Refusal.Unspecified;
        }
        if (building.DoneAt == 0)
        {
            return Refusal.None;
        }
        if (!purse.Pay(new QuestReward { ItemId = itemId, Num = count }))
        {
            return Refusal.TooExpensive;
        }
        building.DoneAt = Math.Max(_clock.Seconds, building.DoneAt - ((long)seconds * count));
        return Refusal.None;
    }

    /// <summary>Shortens an upgrade. Returns false if it has already ended, or the player can finish it for free.</summary>
    public bool Shorten(PlacedBuilding building, long seconds)
    {
        if (building.DoneAt - _clock.Seconds <= Construction.FreeSeconds)
        {
            return false;
        }
        building.DoneAt = Math.Max(_clock.Seconds, building.DoneAt - seconds);
        return true;
    }

    /// <summary>Cancels an upgrade, and refunds its price. Does nothing if the upgrade has already ended.</summary>
    public void CancelUpgrade(PlacedBuilding building, Purse purse)
    {
        if (building.DoneAt == 0)
        {
            return;
        }
        building.DoneAt = 0;
        var next = RowOf(building.BuildingId, building.Level + 1)!;
        purse.Gain([.. next.UpItem, Purse.Resource(ResourceType.RT_Gold, next.UpConsume_GOLD), Purse.Resource(ResourceType.RT_Crystal, next.UpConsume_MAGIC)]);
    }

    /// <summary>Completes all upgrades that have ended by now, and returns their buildings.</summary>
    public List<PlacedBuilding> CompleteUpgrades()
    {
        var done = Buildings.FindAll(building => building.DoneAt > 0 && building.DoneAt <= _clock.Seconds + _clockTolerance);
        foreach (var building in done)
        {
            building.DoneAt = 0;
            building.Level++;
            KindLevels[building.BuildingId] = Math.Max(KindLevels.TryGetValue(building.BuildingId, out var level) ? level : 0, building.Level);
        }
        return done;
    }

    /// <summary>Upgrades all buildings of a kind by one level, for building cards. Returns why this isn't possible, or <see cref="Refusal.None"/>.</summary>
    public Refusal UpgradeKind(int buildingId, Purse purse)
    {
        if (!KindLevels.TryGetValue(buildingId, out var level))
        {
            return Refusal.NotUnlocked;
        }
        if (RowOf(buildingId, level + 1) is not { } next)
        {
            return Refusal.IsHighest;
        }
        var canUseCards = Construction.NeedsCards(next); // other kinds are only upgraded by builders, or rise with the core
        if (!canUseCards || !HasRequiredBuildings(buildingId, level + 1))
        {
            return Refusal.ConditionsNotMet;
        }
        if (!purse.Pay([.. next.UpItem.Take(1), Purse.Resource(ResourceType.RT_Gold, next.UpConsume_GOLD)])) // the first item is the card of this kind
        {
            return Refusal.TooExpensive;
        }
        KindLevels[buildingId] = level + 1;
        foreach (var building in Buildings.Where(building => building.BuildingId == buildingId))
        {
            building.Level = level + 1;
            building.DoneAt = 0; // ends a builder's upgrade, which is no longer needed
        }
        return Refusal.None;
    }

    /// <summary>Raises the buildings that follow the core to its level. Returns those that have changed.</summary>
    public List<PlacedBuilding> RaiseBuildingsToCoreLevel()
    {
        foreach (var kind in KindLevels.Keys.Where(FollowsCore).ToArray())
        {
            KindLevels[kind] = Math.Max(KindLevels[kind], FirstLevelOf(kind));
        }
        var risen = Buildings.FindAll(building => FollowsCore(building.BuildingId) && building.Level < FirstLevelOf(building.BuildingId));
        risen.ForEach(building => building.Level = FirstLevelOf(building.BuildingId));
        return risen;
    }

    /// <summary>Returns the level that a kind has when it is unlocked: the core's level for buildings that follow the core, otherwise 0.</summary>
    public int FirstLevelOf(int buildingId) => FollowsCore(buildingId) ? Math.Min(Core.Level, KindOf(buildingId).BuildingLevelInfoList.Count - 1) : 0;

    /// <summary>Whether the core and other buildings have the levels that are required for a level of this kind.</summary>
    private bool HasRequiredBuildings(int buildingId, int level) =>
        Construction.IsMet(Construction.ConditionOf(Table.UpConditionDic, buildingId, level), LevelOf);

    /// <summary>Whether a kind of building always has the level of the core.</summary>
    private bool FollowsCore(int buildingId) => Construction.FollowsCore(KindOf(buildingId));

    /// <summary>Returns how many levels the core can have at the player's level.</summary>
    private int CoreLimit() => _tables.Get<AccountInfoList>()._List.GetValueOrDefault((short)_player.Role.Level)?.BuildLimit ?? 0;

    /// <summary>Returns the level of a kind, from 0; -1 if it isn't unlocked. Id 1 always means the core.</summary>
    public int LevelOf(int buildingId) => buildingId == 1 ? Core.Level : KindLevels.TryGetValue(buildingId, out var level) ? level : -1;

    /// <summary>Returns how many buildings can be upgraded at once.</summary>
    private int CountBuilders() =>
        Construction.CountBuilders(Features.IsOpen(_tables, _player, Feature.SecondBuilder), _player.Role.BuildQueueExperTime > _clock.Seconds);

    /// <summary>
    /// Lowers buildings and kinds to the highest level in the table. Restores them when the table has their level again.
    /// </summary>
    private void LimitLevels()
    {
        foreach (var building in Buildings.Where(building => KindOf(building.BuildingId).BuildingLevelInfoList.Count > 0))
        {
            var level = LimitLevel(BuildingKey(building.IndexId), new(building.Level, building.DoneAt), building.BuildingId);
            building.Level = level.Number;
            building.DoneAt = level.UpgradeEnd;
            if (KindLevels.TryGetValue(building.BuildingId, out var kindLevel))
            {
                KindLevels[building.BuildingId] = Math.Max(kindLevel, building.Level); // a kind has at least the level of each of its buildings
            }
        }
        foreach (var (kind, level) in KindLevels.Where(entry => KindOf(entry.Key).BuildingLevelInfoList.Count > 0).ToList())
        {
            KindLevels[kind] = LimitLevel(KindKey(kind), new(level), kind).Number;
        }
    }

    /// <summary>Returns the current level. If the table doesn't have it, returns the highest level in the table.</summary>
    private MissingLevels.Level LimitLevel(string key, MissingLevels.Level current, int kind) =>
        _player.MissingLevels.Limit(key, current, level => level < KindOf(kind).BuildingLevelInfoList.Count);

    /// <summary>Remembers the real level of a new building, if the tables no longer have the level that its kind has reached.</summary>
    private void CopyOriginalLevelOfKind(PlacedBuilding building) =>
        _player.MissingLevels.Copy(from: KindKey(building.BuildingId), to: BuildingKey(building.IndexId));

    /// <summary>Returns the key of a building in <see cref="MissingLevels"/>.</summary>
    private static string BuildingKey(int indexId) => $"building {indexId}";

    /// <summary>Returns the key of a kind of building in <see cref="MissingLevels"/>.</summary>
    private static string KindKey(int buildingId) => $"card {buildingId}";

    /// <summary>
    /// Corrects times that lie too far ahead, because the device's clock was wrong when they were set. Without this correction, upgrades wouldn't end and
    /// resources couldn't be collected until then.
    /// </summary>
    private void ClampFutureTimes()
    {
        var now = _clock.Seconds;
        foreach (var building in Buildings.Where(static building => building.DoneAt > 0))
        {
            building.DoneAt = Math.Min(building.DoneAt, now + (RowOf(building.BuildingId, building.Level + 1)?.UpTime ?? 0));
        }
        foreach (var type in (int[])[(int)ResourceType.RT_Gold, (int)ResourceType.RT_Crystal])
        {
            SetLastCollectionTime(type, Math.Min(GetLastCollectionTime(type), now));
        }
    }
}

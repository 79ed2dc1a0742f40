using BuildingMsg;
using ItemMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The player's resources and items. The client changes no amounts by itself, so it is told about every change. In prices and rewards, a negative id
/// stands for a resource, such as -1 for gold.
/// </summary>
internal sealed class Purse(Session session)
{
    /// <summary>The largest amount, since the client stores amounts in 32 bits.</summary>
    private const long _maxAmount = uint.MaxValue;

    /// <summary>The resources for which the island has storages.</summary>
    private static readonly ResourceType[] _storedTypes = [ResourceType.RT_Gold, ResourceType.RT_Crystal];

    /// <summary>Gold and crystal, in the form that the client gets.</summary>
    public IEnumerable<INNER_ST_ResourcesStorage> StoredResources =>
        _storedTypes.Select(type => new INNER_ST_ResourcesStorage { ResourceType = (int)type, CurResNum = Amount(-(int)type) });

    private PlayerState Player => session.Player;

    /// <summary>Returns how much the player has of an item. A negative id stands for a resource, such as -1 for gold.</summary>
    public long Amount(int itemId) => itemId <= 0
        ? Player.Role.Resource.ElementAtOrDefault(-itemId)
        : Player.Items.Data.FirstOrDefault(item => item.ItemId == itemId)?.Count ?? 0;

    public long Amount(ResourceType type) => Amount(-(int)type);

    /// <summary>Returns an amount of a resource, as a price or a reward.</summary>
    public static QuestReward Resource(ResourceType type, int amount) => new() { ItemId = -(int)type, Num = amount };

    /// <summary>Pays a price. If the player can't afford all of it, takes nothing and returns false.</summary>
    public bool Pay(params IReadOnlyCollection<QuestReward> price)
    {
        var isAffordable = price.GroupBy(item => item.ItemId).All(sameItems => Amount(sameItems.Key) >= sameItems.Sum(item => (long)item.Num));
        if (isAffordable)
        {
            Change(price, sign: -1);
            var gems = price.Where(static item => item.ItemId == -(int)ResourceType.RT_Gem).Sum(static item => item.Num);
            if (gems > 0)
            {
                session.EventWeeks.CountSpentGems(gems);
            }
        }
        return isAffordable;
    }

    /// <summary>Pays with a resource. If the player can't afford the amount, takes nothing and returns false.</summary>
    public bool Pay(ResourceType type, int amount) => Pay(Resource(type, amount));

    /// <summary>Gives the player rewards, and informs the client.</summary>
    public void Gain(params IReadOnlyCollection<QuestReward> gains) => Change(gains, sign: 1);

    public void Gain(ResourceType type, int amount) => Gain(Resource(type, amount));

    public void Gain(IEnumerable<ITEM_INFO> items, IEnumerable<RESOURCE_INFO> resources) => Gain(
    [
        .. items.Select(static item => new QuestReward { ItemId = (int)item.ItemId, Num = (int)item.Count }),
        .. resources.Select(static resource => new QuestReward { ItemId = -resource.ResourceType, Num = (int)resource.Count }),
    ]);

    /// <summary>Adds gains to a message that lists items and resources separately.</summary>
    public static void AddToMessage(IEnumerable<QuestReward> gains, ICollection<ITEM_INFO> items, ICollection<RESOURCE_INFO> resources)
    {
        foreach (var gain in gains)
        {
            if (gain.ItemId > 0)
            {
                items.Add(new ITEM_INFO { ItemId = (uint)gain.ItemId, Count = (uint)gain.Num });
            }
            else
            {
                resources.Add(new RESOURCE_INFO { ResourceType = -gain.ItemId, Count = gain.Num });
            }
        }
    }

    /// <summary>Converts gains for messages that list only items. Resources keep their negative ids, such as -1 for gold.</summary>
    public static IEnumerable<ITEM_INFO> ToItems(IEnumerable<QuestReward> gains) =>
        gains.Select(static gain => new ITEM_INFO { ItemId = unchecked((uint)gain.ItemId), Count = (uint)gain.Num });

    /// <summary>Adds or removes items and resources, and tells the client.</summary>
    /// <param name="sign">1 to add, -1 to remove.</param>
    private void Change(IReadOnlyCollection<QuestReward> changes, int sign)
    {
        var items = new List<ITEM_INFO>();
        var hasStoredResource = false;
        var hasExperience = false;
        // Ignores resources that have no entry in the player's list, such as achievement points.
        foreach (var item in changes.Where(item => item.Num > 0 && -item.ItemId < Player.Role.Resource.Count))
        {
            if (item.ItemId > 0)
            {
                ChangeItem((uint)item.ItemId, item.Num * sign);
                items.Add(new ITEM_INFO { ItemId = (uint)item.ItemId, Count = (uint)item.Num });
                LogChange(item, sign);
                continue;
            }
            var type = -item.ItemId;
            var amount = Math.Clamp(Amount(item.ItemId) + ((long)item.Num * sign), 0, _maxAmount);
            Player.Role.Resource[type] = amount;
            hasStoredResource |= _storedTypes.Contains((ResourceType)type);
            hasExperience |= type == (int)ResourceType.RT_AccountExp;
            session.Send(new MSG_RESP_UPDATERESOURCE { ResType = type, ResValue = amount });
            LogChange(item, sign);
        }
        if (hasStoredResource)
        {
            session.Send(new MSG_RESP_RESOURCESSTORAGE { ResourcesStorageData = { StoredResources } });
        }
        if (items.Count > 0)
        {
            session.Send(sign > 0 ? new MSG_NOTICE_ADD_ITEM { Data = { items } } : new MSG_NOTICE_REMOVE_ITEM { Data = { items } });
        }
        if (sign > 0)
        {
            Unlock(items);
        }
        if (hasExperience)
        {
            session.PlayerLevel.Raise();
        }
    }

    /// <summary>Logs for developers what the player has gained or paid, and which request was the cause.</summary>
    private void LogChange(QuestReward item, int sign) =>
        session.LogInfo($"{session.Cause ?? "other player"}: item {item.ItemId} {(sign > 0 ? '+' : '-')}{item.Num}, now {Amount(item.ItemId)}");

    /// <summary>Unlocks a kind of building when the player gets its first building card, which is an item.</summary>
    /// <param name="items">The items that the player has just got.</param>
    private void Unlock(List<ITEM_INFO> items)
    {
        const int buildingCardType = 5;
        var table = session.Tables.Get<ItemInfoList>()._List;
        var unlockedLevels = Player.UnlockedBuildings.Data; // the level of each unlocked kind of building
        var unlocked = new MSG_RESP_NEW_UNLOCK_BUILD();
        foreach (var item in items)
        {
            if (table.TryGetValue((int)item.ItemId, out var info) && info.TypeId == buildingCardType
                && info.value1 is var building && unlockedLevels.TryAdd(building, session.Island.FirstLevelOf(building)))
            {
                unlocked.Data[building] = unlockedLevels[building];
            }
        }
        if (unlocked.Data.Count > 0)
        {
            session.Send(unlocked);
        }
    }

    private void ChangeItem(uint itemId, int count)
    {
        var held = Player.Items.Data.FirstOrDefault(item => item.ItemId == itemId);
        if (held == null)
        {
            held = new ITEM_INFO { ItemId = itemId };
            Player.Items.Data.Add(held);
        }
        held.Count = (uint)(held.Count + count);
        if (held.Count == 0)
        {
            Player.Items.Data.Remove(held);
        }
    }
}

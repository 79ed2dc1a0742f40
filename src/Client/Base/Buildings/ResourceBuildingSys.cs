using AccountMsg;
using BuildingMsg;

namespace Vantor.Sys.Building;

/// <summary>
/// The resources that the island produces and stores, such as gold. A producer, such as a mine, fills up until the player collects its resource.
/// </summary>
public sealed partial class ResourceBuildingSys : Sys_Singleton<ResourceBuildingSys>, ISubSys
{
    /// <summary>Seconds between two collections of a resource.</summary>
    private const int CollectInterval = Construction.SecondsBetweenHarvests;

    // Results of CheckCanCollect.
    private const int _ok = 0;
    private const int _canUpgradeFullStorage = 1;
    private const int _storageIsFull = 2;
    private const int _tooEarly = 3;
    private const int _producesNothing = 4;

    /// <summary>How much of each resource the island has, and how much it can store.</summary>
    private readonly Dictionary<ResourceType, ResourceStoreInfo> ResourceStoreInfoDic = [];

    /// <summary>The producers, by building id.</summary>
    private readonly Dictionary<int, BuildingStoreInfo> BuildingStoreInfoDic = [];

    /// <summary>When each resource was last collected, in seconds of the server clock. Collections that the server refused count, too.</summary>
    private readonly Dictionary<ResourceType, ulong> CollectTimeDic = [];

    /// <summary>Whether at least one storage of a resource can still be upgraded.</summary>
    private readonly Dictionary<ResourceType, bool> ResourceStoreLevelDic = [];

    /// <summary>Whether the server has sent the amounts of the resources. Stays true when the player leaves.</summary>
    private bool ReceiveRoleInfo;

    /// <summary>Whether a collection can be requested. False while the last request is unanswered, and before the first login.</summary>
    private bool CanCollect;

    public ResourceBuildingSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnTimerEvent);

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_RESOURCESSTORAGE.Parser, ON_MSG_RESP_RESOURCESSTORAGE);
        Hear(MSG_RESP_BUILD_RESOURCE_GET.Parser, ON_MSG_RESP_BUILD_RESOURCE_GET);
    }

    public void Clear()
    {
        ResourceStoreInfoDic.Clear();
        BuildingStoreInfoDic.Clear();
        CollectTimeDic.Clear();
        ResourceStoreLevelDic.Clear();
    }

    /// <summary>
    /// Asks the server to collect the resource that a building produces, from all producers of this resource. Returns the result of
    /// <see cref="CheckCanCollect"/>.
    /// </summary>
    public int CollectResource(int IndexId)
    {
        var result = CheckCanCollect(IndexId);
        if (result != _ok)
        {
            return result;
        }
        var type = BuildingStoreInfoDic[IndexId].ResType;
        CanCollect = false;
        Send(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = IndexId });
        ReportBuildingStoreInfo(type, 0); // hides the tips over the producers
        CollectTimeDic[type] = SysMgr.GetInstance().ServerTime_Second;
        return _ok;
    }

    /// <summary>
    /// Returns 0 if the resource of a building can be collected. Returns 1 if the storages are full but can be upgraded, 2 if they are full and fully upgraded.
    /// Returns 3 if the resource was collected less than five minutes ago, or a request is unanswered. Returns 4 if the building produces nothing.
    /// </summary>
    public int CheckCanCollect(int IndexId)
    {
        if (!CanCollect)
        {
            return _tooEarly;
        }
        if (!BuildingStoreInfoDic.TryGetValue(IndexId, out var producer))
        {
            return _producesNothing;
        }
        if (GetResourceStoreRemainder(producer.ResType) <= 0)
        {
            return ResourceStoreLevelDic.GetValueOrDefault(producer.ResType) ? _canUpgradeFullStorage : _storageIsFull;
        }
        return WasJustCollected(producer.ResType) ? _tooEarly : _ok;
    }

    /// <summary>Whether the resource was collected less than five minutes ago.</summary>
    public bool WasJustCollected(ResourceType type) => GetSecondsUntilCollectable(type) > 0;

    /// <summary>Returns the seconds until the resource can be collected again.</summary>
    public int GetSecondsUntilCollectable(ResourceType type) => (int)SysMgr.GetInstance().SecondsUntil((long)GetCollectTime(type) + CollectInterval);

    /// <summary>Returns the id of a building from which this resource can be collected now, or 0.</summary>
    public int FindCollectable(ResourceType type) =>
        BuildingStoreInfoDic.FirstOrDefault(producer => producer.Value.ResType == type && CheckCanCollect(producer.Key) == _ok).Key;

    /// <summary>Returns when a resource was last collected, in seconds of the server clock; 0 for never.</summary>
    public ulong GetCollectTime(ResourceType ResType) => CollectTimeDic.GetValueOrDefault(ResType);

    /// <summary>Returns how much of a resource the island can store.</summary>
    public long GetResourceStore(ResourceType type) => GetResourceStoreInfo(type).MaxValue;

    /// <summary>Returns how much of a resource the island has stored.</summary>
    public long GetResourceStore_CurValue(ResourceType type) => GetResourceStoreInfo(type).CurValue;

    /// <summary>Returns how full the storages of a resource are, from 0 to 1.</summary>
    public float GetResourcePre(ResourceType type) =>
        GetResourceStoreInfo(type) is { MaxValue: > 0 } store ? (float)((double)store.CurValue / store.MaxValue) : 0;

    /// <summary>Returns how much more of a resource the island can store.</summary>
    public long GetResourceStoreRemainder(ResourceType type) => GetResourceStore(type) - GetResourceStore_CurValue(type);

    /// <summary>Returns how much of a resource the island produces per hour.</summary>
    public int GetProductivityHour(ResourceType type) =>
        BuildingStoreInfoDic.Values.Where(producer => producer.ResType == type).Sum(producer => producer.SpeedHour);

    /// <summary>Returns the minimum amount of a resource in a reward box.</summary>
    public long GetAmount(GiftInfo? box, ResourceType type)
    {
        return box?.ResContent.Sum(AmountOf) ?? 0;

        long AmountOf(DropInfo drop)
        {
            if (drop.ItemId == -(int)type) // resources have negative item ids
            {
                return drop.Min;
            }
            // The box can also contain a harvest item (E_HangItem). It brings what the island produces in a certain time.
            var item = SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(drop.ItemId);
            if (item is not { SuperType: (byte)EM_SuperType.E_HangItem, value5: var resource, value1: var seconds } || resource != (int)type)
            {
                return 0;
            }
            return (long)GetProductivityHour(type) * seconds * drop.Min / SysMgr.SecondsAnHour;
        }
    }

    public float GetResourcePercentage(float CurValue, float MaxValue) => MaxValue > 0 ? CurValue / MaxValue * 100 : 0;

    public ResourceStoreInfo GetResourceStoreInfo(ResourceType type) => GetOrMake(ResourceStoreInfoDic, type);

    public BuildingStoreInfo GetBuildingStoreInfo(int IndexId) => GetOrMake(BuildingStoreInfoDic, IndexId);

    /// <summary>Returns the value for a key. Adds a new one if there is none.</summary>
    private static V GetOrMake<K, V>(Dictionary<K, V> map, K key) where K : notnull where V : new()
    {
        if (!map.TryGetValue(key, out var value))
        {
            map[key] = value = new V();
        }
        return value;
    }
}

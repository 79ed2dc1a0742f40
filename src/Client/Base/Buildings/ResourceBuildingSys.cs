using AccountMsg;
using BuildingMsg;

namespace Vantor.Sys.Building;

/// <summary>What the buildings produce and store. All producers of a resource are emptied together, at most every five minutes.</summary>
public sealed partial class ResourceBuildingSys : Sys_Singleton<ResourceBuildingSys>, ISubSys
{
    /// <summary>Seconds between two collections of a resource.</summary>
    private const int CollectInterval = 300;

    private const int _ticksBetweenReports = 10;

    private readonly Dictionary<ResourceType, ResourceStoreInfo> ResourceStoreInfoDic = [];
    private readonly Dictionary<int, BuildingStoreInfo> BuildingStoreInfoDic = [];

    /// <summary>The server's second of the last collection, also of one that it has refused.</summary>
    private readonly Dictionary<ResourceType, ulong> CollectTimeDic = [];

    /// <summary>The storages of a resource can still grow.</summary>
    private readonly Dictionary<ResourceType, bool> ResourceStoreLevelDic = [];

    /// <summary>One-second ticks until the producers are reported again.</summary>
    private int SendTimeOut = _ticksBetweenReports;

    private bool ReceiveRoleInfo;

    /// <summary>No collection waits for its answer.</summary>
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

    /// <summary>How much of a resource the base can store.</summary>
    public long GetResourceStore(ResourceType type) => GetResourceStoreInfo(type).MaxValue;

    public long GetResourceStore_CurValue(ResourceType type) => GetResourceStoreInfo(type).CurValue;

    /// <summary>How full the storages are, from 0 to 1.</summary>
    public float GetResourcePre(ResourceType type) =>
        GetResourceStoreInfo(type) is { MaxValue: > 0 } store ? (float)((double)store.CurValue / store.MaxValue) : 0;

    /// <summary>How much more the storages can take.</summary>
    public long GetResourceStoreRemainder(ResourceType type) => GetResourceStore(type) - GetResourceStore_CurValue(type);

    public int GetProductivityHour(ResourceType type) => BuildingStoreInfoDic.Values.Where(store => store.ResType == type).Sum(store => store.SpeedHour);

    /// <summary>What a box holds of a resource, at least. A harvest brings what the island's buildings produce by now.</summary>
    public long GetAmount(GiftInfo? box, ResourceType type)
    {
        return box?.ResContent.Sum(AmountOf) ?? 0;

        long AmountOf(DropInfo part) => part.ItemId == -(int)type ? part.Min
            : SchemeMgr.singleton.GetItemInfoMgr().GetItemInfo(part.ItemId) is { SuperType: (byte)EM_SuperType.E_HangItem } harvest && harvest.value5 == (int)type
                ? (long)GetProductivityHour(type) * harvest.value1 * part.Min / SysMgr.SecondsAnHour : 0;
    }

    public float GetResourcePercentage(float CurValue, float MaxValue) => MaxValue > 0 ? CurValue / MaxValue * 100 : 0;

    public ResourceStoreInfo GetResourceStoreInfo(ResourceType type) => GetOrMake(ResourceStoreInfoDic, type);

    public BuildingStoreInfo GetBuildingStoreInfo(int IndexId) => GetOrMake(BuildingStoreInfoDic, IndexId);

    public ulong GetCollectTime(ResourceType ResType) => CollectTimeDic.GetValueOrDefault(ResType);

    /// <summary>0 when the resources are on their way, else why not, as in <see cref="CheckCanCollect"/>.</summary>
    public int CollectResource(int IndexId)
    {
        var code = CheckCanCollect(IndexId);
        if (code != 0)
        {
            return code;
        }
        var type = BuildingStoreInfoDic[IndexId].ResType;
        CanCollect = false;
        Send(new MSG_REQUEST_BUILD_RESOURCE_GET { IndexId = IndexId });
        ReportBuildingStoreInfo(type, 0);
        CollectTimeDic[type] = SysMgr.GetInstance().ServerTime_Second;
        return 0;
    }

    /// <summary>0 yes, 1 the storages are full but can grow, 2 they are full, 3 too early, 4 there is nothing to collect here.</summary>
    public int CheckCanCollect(int IndexId)
    {
        if (!CanCollect)
        {
            return 3;
        }
        if (!BuildingStoreInfoDic.TryGetValue(IndexId, out var producer))
        {
            return 4;
        }
        if (GetResourceStoreRemainder(producer.ResType) <= 0)
        {
            return ResourceStoreLevelDic.GetValueOrDefault(producer.ResType) ? 1 : 2;
        }
        return IsResting(producer.ResType) ? 3 : 0;
    }

    /// <summary>The resource has been collected a short while ago.</summary>
    public bool IsResting(ResourceType type) => GetRest(type) > 0;

    /// <summary>Seconds until the resource can be collected again.</summary>
    public int GetRest(ResourceType type) => (int)SysMgr.GetInstance().SecondsUntil((long)GetCollectTime(type) + CollectInterval);

    /// <summary>The index of a building from which this resource can be collected now, or 0.</summary>
    public int FindHarvest(ResourceType type) =>
        BuildingStoreInfoDic.FirstOrDefault(producer => producer.Value.ResType == type && CheckCanCollect(producer.Key) == 0).Key;

    /// <summary>Shows at every gold and crystal producer how full it is.</summary>
    public void ReportBuildingStoreInfo()
    {
        SendTimeOut = 0;
        ReportBuildingStoreInfo(ResourceType.RT_Gold, 1);
        ReportBuildingStoreInfo(ResourceType.RT_Crystal, 1);
    }

    /// <param name="Reslut">What to show at the producers of this resource; 1 for how full each is, in percent.</param>
    public void ReportBuildingStoreInfo(ResourceType ResType, int Reslut)
    {
        foreach (var (id, producer) in BuildingStoreInfoDic)
        {
            if (producer.ResType == ResType)
            {
                var status = Reslut == 1 ? Math.Max(1, (int)GetResourcePercentage(producer.CurValue, producer.MaxValue)) : Reslut; // 0 sends the sign away for minutes
                SetResourceBuildingStatus(id, ResType, status);
            }
        }
    }

    public void SetResourceBuildingStatus(int IndexId, ResourceType ResType, int Status) =>
        SelfSceneController.GetInstance().SetResourceBuildingStatus(IndexId, (int)ResType, Status);

    private static V GetOrMake<K, V>(Dictionary<K, V> map, K key) where K : notnull where V : new()
    {
        if (!map.TryGetValue(key, out var value))
        {
            map[key] = value = new V();
        }
        return value;
    }

    /// <summary>Marks the producers that can be emptied.</summary>
    private void OnTimerEvent(float seconds)
    {
        if (!ReceiveRoleInfo)
        {
            return;
        }
        SendTimeOut--;
        if (SendTimeOut > 0)
        {
            return;
        }
        SendTimeOut = SceneController.CurView == E_ViewStatus.HOME ? _ticksBetweenReports : 0; // whoever comes home sees the signs at once
        foreach (var (id, producer) in BuildingStoreInfoDic)
        {
            if (CheckCanCollect(id) != 3)
            {
                SetResourceBuildingStatus(id, producer.ResType, 1);
            }
        }
    }
}

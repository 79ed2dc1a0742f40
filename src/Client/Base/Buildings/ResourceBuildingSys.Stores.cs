using AccountMsg;
using BuildingMsg;

namespace Vantor.Sys.Building;

/// <content>The part that tracks storage limits, stored amounts and production, based on the buildings and the server's messages.</content>
public sealed partial class ResourceBuildingSys
{
    private static BuildingInfoMgr _BuildingInfoMgr => SchemeMgr.singleton.GetBuildingInfoMgr();

    /// <summary>Adds a building's production or storage.</summary>
    public void AddBuilding(int IndexId, int BuildingId, int Level)
    {
        if (_BuildingInfoMgr.GetBuildingInfo(BuildingId, Level) is not { } info)
        {
            return;
        }
        if (_BuildingInfoMgr.IsCenterBuilding(BuildingId))
        {
            ChangeCore(info, old: null, Level);
            return;
        }
        if (IsProducer(info))
        {
            SetProduction(IndexId, info);
            if (ReceiveRoleInfo) // otherwise, the amounts haven't arrived yet
            {
                // Like the server, adds the production since the resource was last collected, even if the building is newer than that.
                CountResouceBuildingStore(GetBuildingStoreInfo(IndexId));
            }
        }
        else if (IsStorage(info))
        {
            ChangeStorage(info, info.aBuildingLevelInfo.InNum, Level);
        }
        else
        {
            return;
        }
        UpdateTipsSoon();
    }

    /// <summary>Updates production and storage after a building has got another level.</summary>
    public void ModifyBuildingLevel(int IndexId, int BuildingId, int OldLevel, int NewLevel)
    {
        if (_BuildingInfoMgr.GetBuildingInfo(BuildingId, NewLevel) is not { } info)
        {
            return;
        }
        if (_BuildingInfoMgr.IsCenterBuilding(BuildingId))
        {
            ChangeCore(info, _BuildingInfoMgr.GetCoreCrystalInfo(OldLevel), NewLevel);
            CheckStorages(ResourceType.RT_Gold);
            CheckStorages(ResourceType.RT_Crystal);
        }
        else if (IsProducer(info))
        {
            SetProduction(IndexId, info);
            UpdateTipsSoon();
        }
        else if (IsStorage(info))
        {
            var oldAmount = _BuildingInfoMgr.GetBuildingInfo(BuildingId, OldLevel)?.aBuildingLevelInfo.InNum ?? 0;
            ChangeStorage(info, info.aBuildingLevelInfo.InNum - oldAmount, NewLevel);
            CheckStorages((ResourceType)info.aBuildingBaseInfo.InType);
            UpdateTipsSoon();
        }
        SelfSceneController.GetInstance().ShowPlayerData();
    }

    /// <summary>Removes a building's production or storage. The core is never removed.</summary>
    public void RemoveBuilding(int IndexId, int BuildingId, int Level)
    {
        if (_BuildingInfoMgr.GetBuildingInfo(BuildingId, Level) is not { } info)
        {
            return;
        }
        if (IsProducer(info))
        {
            RemoveBuildingStoreInfo(IndexId);
        }
        else if (IsStorage(info))
        {
            var type = (ResourceType)info.aBuildingBaseInfo.InType;
            GetResourceStoreInfo(type).MaxValue -= info.aBuildingLevelInfo.InNum;
            CheckStorages(type, IndexId);
        }
        else
        {
            return;
        }
        SelfSceneController.GetInstance().ShowPlayerData();
    }

    /// <summary>Updates whether a storage of a resource can still be upgraded, after one of them has got another level or has been removed.</summary>
    /// <param name="removedId">Id of the removed building; 0 if there is none.</param>
    private void CheckStorages(ResourceType type, int removedId = 0)
    {
        ResourceStoreLevelDic[type] = false;
        foreach (var building in BuildingSys.GetInstance().GetCityBuildingInfoList())
        {
            if (building.IndexId != removedId && building.Level >= 0 && _BuildingInfoMgr.GetBuildingInfo(building.BuildingId, building.Level) is { } info && IsStorageOf(info, type))
            {
                AddResourceBuildingLevel(type, info, building.Level);
            }
        }
    }

    /// <summary>Removes a producer.</summary>
    public void RemoveBuildingStoreInfo(int IndexId) => BuildingStoreInfoDic.Remove(IndexId);

    /// <summary>Replaces the ids of the producers. All buildings get new ids when the player uses another layout of the island.</summary>
    /// <param name="newIds">The new id of each building, by its old id.</param>
    public void Renumber(IReadOnlyDictionary<int, int> newIds)
    {
        var producers = BuildingStoreInfoDic.Where(producer => newIds.ContainsKey(producer.Key)).ToList();
        BuildingStoreInfoDic.Clear();
        producers.ForEach(producer => BuildingStoreInfoDic[newIds[producer.Key]] = producer.Value);
    }

    /// <summary>Remembers whether a building that stores this resource can still be upgraded.</summary>
    public void AddResourceBuildingLevel(ResourceType ResType, BuildingInfo info, int CurLevel)
    {
        if (!ResourceStoreLevelDic.GetValueOrDefault(ResType))
        {
            ResourceStoreLevelDic[ResType] = CurLevel < info.aBuildingBaseInfo.BuildingLevelInfoList[^1].LevelId;
        }
    }

    /// <summary>
    /// Adds the production since the last collection to the amount that a building holds. Call it only once after the amount was set: a second call would
    /// add the production again.
    /// </summary>
    public void CountResouceBuildingStore(BuildingStoreInfo store)
    {
        var now = SysMgr.GetInstance().ServerTime_Second;
        var lastCollection = GetCollectTime(store.ResType);
        if (store.MaxValue == 0)
        {
            return; // the building's data hasn't arrived yet
        }
        if (now > lastCollection)
        {
            store.CurValue += store.Speed * (now - lastCollection);
        }
        store.CurValue = Math.Min(store.CurValue, store.MaxValue);
    }

    /// <summary>Adds the production since the last collection for all buildings. Does nothing until the server has sent the amounts.</summary>
    public void CountAllResourceBuildingStore()
    {
        if (ReceiveRoleInfo)
        {
            foreach (var producer in BuildingStoreInfoDic.Values)
            {
                CountResouceBuildingStore(producer);
            }
        }
    }

    /// <summary>Stores the amounts of the resources that the server sends at the login.</summary>
    public void ON_MSG_DBSERVER_ROLEINFO(MSG_DBSERVER_ROLEINFO msg)
    {
        CollectTimeDic.Clear();
        SetStored(msg.ResourcesStorageData);
        foreach (var producer in BuildingStoreInfoDic.Values)
        {
            producer.CurValue = 0;
        }
        foreach (var producer in msg.ResourcesBuildData)
        {
            GetBuildingStoreInfo(producer.IndexId).CurValue = producer.ResourceNum;
        }
        CollectTimeDic[ResourceType.RT_Gold] = (ulong)msg.MiddleGoldBuildRefreshTm;
        CollectTimeDic[ResourceType.RT_Crystal] = (ulong)msg.MiddleCrystalBuildRefreshTm;
        ReceiveRoleInfo = true;
        CanCollect = true;
        CountAllResourceBuildingStore();
    }

    /// <summary>Whether a building produces a resource, which the player collects from it.</summary>
    private static bool IsProducer(BuildingInfo info) => Construction.ProducedBy(info.aBuildingBaseInfo) >= 0;

    /// <summary>Whether a building stores a resource, but doesn't produce any.</summary>
    private static bool IsStorage(BuildingInfo info) => Construction.StoredBy(info.aBuildingBaseInfo) >= 0;

    /// <summary>Whether a building is a storage of this resource. The core stores gold and crystal.</summary>
    private static bool IsStorageOf(BuildingInfo info, ResourceType type) => _BuildingInfoMgr.IsCenterBuilding(info.aBuildingBaseInfo.Id)
        ? type is ResourceType.RT_Gold or ResourceType.RT_Crystal
        : Construction.StoredBy(info.aBuildingBaseInfo) == (int)type;

    private void SetProduction(int indexId, BuildingInfo info)
    {
        var producer = GetBuildingStoreInfo(indexId);
        producer.ResType = (ResourceType)info.aBuildingBaseInfo.Protype;
        producer.MaxValue = (uint)info.aBuildingLevelInfo.InNum;
        producer.Speed = info.aBuildingLevelInfo.Productivity / 10_000f; // per second; the table has ten-thousandths
        producer.SpeedHour = info.aBuildingLevelInfo.ProductivityHour;
    }

    /// <summary>Adds this difference to the amount of a resource that the island can store.</summary>
    private void ChangeStorage(BuildingInfo info, long difference, int level)
    {
        var type = (ResourceType)info.aBuildingBaseInfo.InType;
        GetResourceStoreInfo(type).MaxValue += difference;
        AddResourceBuildingLevel(type, info, level);
    }

    /// <summary>Updates how much gold and crystal the island can store, after the core has got another level.</summary>
    /// <param name="old">The limits at the previous level; null if the core is new.</param>
    private void ChangeCore(BuildingInfo info, CoreCrystalInfo? old, int level)
    {
        if (_BuildingInfoMgr.GetCoreCrystalInfo(level) is not { } limits)
        {
            return;
        }
        GetResourceStoreInfo(ResourceType.RT_Gold).MaxValue += limits.GoldNum - (old?.GoldNum ?? 0);
        GetResourceStoreInfo(ResourceType.RT_Crystal).MaxValue += limits.CrystalNum - (old?.CrystalNum ?? 0);
        AddResourceBuildingLevel(ResourceType.RT_Gold, info, level);
        AddResourceBuildingLevel(ResourceType.RT_Crystal, info, level);
    }

    /// <summary>Stores how much of each resource the island has.</summary>
    private void SetStored(IEnumerable<INNER_ST_ResourcesStorage> stores)
    {
        foreach (var store in stores)
        {
            GetResourceStoreInfo((ResourceType)store.ResourceType).CurValue = store.CurResNum;
        }
    }

    private void ON_MSG_RESP_RESOURCESSTORAGE(MSG_RESP_RESOURCESSTORAGE reply)
    {
        SetStored(reply.ResourcesStorageData);
        SelfSceneController.GetInstance().ShowPlayerData();
    }

    /// <summary>Takes the collected amounts from the producers, and shows how the resource flies from them.</summary>
    private void ON_MSG_RESP_BUILD_RESOURCE_GET(MSG_RESP_BUILD_RESOURCE_GET reply)
    {
        CanCollect = true; // the next collection can be requested
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"{nameof(ON_MSG_RESP_BUILD_RESOURCE_GET)} Code:{reply.RetCode}");
            return;
        }
        var type = ResourceType.RT_None;
        var amounts = reply.ResourcesInfo.TakeWhile(amount => amount.IndexId != 0); // the list can end with empty entries
        foreach (var amount in amounts.Where(amount => amount is { IndexId: > 0, GetNum: > 0 }))
        {
            var producer = GetBuildingStoreInfo(amount.IndexId);
            producer.CurValue = Math.Max(0, producer.CurValue - amount.GetNum);
            type = producer.ResType;
            SelfSceneController.GetInstance().PlayeCollectAction(amount.IndexId, type, amount.GetNum); // shows how the resource flies to its counter
        }
        Log.Info($"SysTime:{SysMgr.GetInstance().ServerTime_Second}");
        Log.Info($"msg.BuildGetTm:{reply.BuildGetTm}");
        CollectTimeDic[type] = (ulong)reply.BuildGetTm;
    }
}

using Vantor.Sys.Building.Data;

namespace Vantor.Sys.Building;

/// <content>The part about limits: how many buildings the player may have, and how many can be built or upgraded at once.</content>
public sealed partial class BuildingSys
{
    /// <summary>Where the search for a core level ends. No core reaches this level.</summary>
    private const int _maxCoreLevel = 1000;

    /// <summary>When the extra builder leaves, in seconds of the server clock; 0 without one.</summary>
    private long BuildQueueExperTime;

    /// <summary>The buildings that are being built or upgraded. Reading <c>EndTime</c> can sort the list, so this goes over a copy.</summary>
    private IEnumerable<BuildingData> QueueBuildingList => BuildingDataList.ToArray().Where(static building => building.EndTime > 0);

    /// <summary>How many buildings can be built or upgraded at once.</summary>
    public int BuildingListMaxNum => GetBuildingQueueCount();

    /// <summary>Returns how many buildings can be built or upgraded at once: one for each builder.</summary>
    public int GetBuildingQueueCount() =>
        Construction.CountBuilders(PlayerSys.GetInstance().CheckFunctionOpened(Feature.SecondBuilder), GetBuildQueueExperTime() > 0);

    /// <summary>Returns when the extra builder leaves, in seconds of the server clock; 0 without one. Dismisses the builder if the time is up.</summary>
    public long GetBuildQueueExperTime()
    {
        if (BuildQueueExperTime > 0 && BuildQueueExperTime <= SysMgr.Now)
        {
            SetBuildQueueExperTime(0);
        }
        return BuildQueueExperTime;
    }

    /// <summary>Sets when the extra builder leaves, in seconds of the server clock; 0 for none.</summary>
    public void SetBuildQueueExperTime(long time)
    {
        BuildQueueExperTime = Math.Max(0, time);
        Post(SysMessageTypes.SMT_Building_RefreshQueue);
        CheckBuildingUpdate(notifiesScreens: true); // updates the marks on buildings that can be upgraded now
    }

    /// <summary>Returns how many buildings are being built or upgraded.</summary>
    public int GetBuildingListCount() => QueueBuildingList.Count();

    /// <summary>Returns the buildings that are being built or upgraded.</summary>
    public List<BuildingData> GetQueueBuildingDataList() => [.. QueueBuildingList];

    /// <summary>Whether a builder is free to work on another building.</summary>
    /// <param name="ShowMesage">Whether to tell the player if all builders are busy.</param>
    public bool CheckBuildingList(bool ShowMesage)
    {
        var isFree = GetBuildingListCount() < GetBuildingQueueCount();
        if (!isFree && ShowMesage)
        {
            Toast(SharedTexts.BuildersBusy);
        }
        return isFree;
    }

    /// <summary>Returns how many buildings of this kind the player has.</summary>
    public int GetBuildingCount(int BuildingId) => BuildingDataList.Count(building => building.BuildingId == BuildingId);

    /// <summary>Returns how many buildings of this kind the core's level allows.</summary>
    public int GetBuildingMaxNum(int BuildingId) => _BuildingInfoMgr.GetBuildingMaxNum(BuildingId, CoreLevel);

    /// <summary>Returns how many buildings the core's level allows in total.</summary>
    public int GetBuildingMaxNum() => _BuildingInfoMgr.GetCoreCrystalInfo(CoreLevel)?.HomeBuNum ?? 0;

    /// <summary>Returns how many more buildings of this kind the core's level allows.</summary>
    public int GetCanBuildingNum(int BuildingId) => Math.Max(0, GetBuildingMaxNum(BuildingId) - GetBuildingCount(BuildingId));

    /// <summary>Returns how many more buildings the player can build in total.</summary>
    public int GetCityUnBuildCount() => GetBuildingMaxNum() - BuildingDataList.Count;

    /// <summary>Returns the next core level that allows more buildings of this kind than now; 0 if there is none.</summary>
    /// <param name="buildingMaxNum">How many buildings of this kind the core allows now.</param>
    /// <param name="curCoreCrystalLv">The core's present level.</param>
    public int GetCanBuildWithCoreCrystalLv(int buildingId, int buildingMaxNum, int curCoreCrystalLv)
    {
        for (var level = curCoreCrystalLv; level <= _maxCoreLevel; level++)
        {
            if (_BuildingInfoMgr.GetBuildingMaxNum(buildingId, level) > buildingMaxNum)
            {
                return level;
            }
        }
        return 0;
    }

    /// <summary>Dismisses the extra builder when the time is up.</summary>
    private void OnOneSecondTimer(float seconds) => GetBuildQueueExperTime();
}

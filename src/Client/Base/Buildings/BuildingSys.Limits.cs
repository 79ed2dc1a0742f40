using Vantor.Sys.Building.Data;

namespace Vantor.Sys.Building;

/// <summary>How many buildings may stand, and how many can be worked on at once.</summary>
public sealed partial class BuildingSys
{
    private const int _queueIsFull = 6083;
    private const int _highestCenter = 1000;

    /// <summary>The server's second at which the extra builder leaves; 0 without one.</summary>
    private long BuildQueueExperTime;

    /// <summary>The buildings that are being worked on. A step that is due ends when this is read, and sorts the list of all.</summary>
    private IEnumerable<BuildingData> QueueBuildingList => BuildingDataList.ToArray().Where(static building => building.EndTime > 0);

    public int BuildingListMaxNum => GetBuildingQueueCount();

    /// <summary>How many buildings can be worked on at once.</summary>
    public int GetBuildingQueueCount() =>
        Construction.CountBuilders(PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.建造队列2), GetBuildQueueExperTime() > 0);

    /// <summary>When the extra builder leaves, in the server's seconds; 0 without one.</summary>
    public long GetBuildQueueExperTime()
    {
        if (BuildQueueExperTime > 0 && BuildQueueExperTime <= SysMgr.Now)
        {
            SetBuildQueueExperTime(0);
        }
        return BuildQueueExperTime;
    }

    public void SetBuildQueueExperTime(long time)
    {
        BuildQueueExperTime = Math.Max(0, time);
        Post(SysMessageTypes.SMT_Building_RefreshQueue);
        CheckBuildingUpdate(true);
    }

    /// <summary>How many buildings are being worked on.</summary>
    public int GetBuildingListCount() => QueueBuildingList.Count();

    public List<BuildingData> GetQueueBuildingDataList() => [.. QueueBuildingList];

    /// <summary>Another building can be worked on.</summary>
    /// <param name="ShowMesage">Tells the player if not.</param>
    public bool CheckBuildingList(bool ShowMesage)
    {
        var isFree = GetBuildingListCount() < GetBuildingQueueCount();
        if (!isFree && ShowMesage)
        {
            Toast(_queueIsFull);
        }
        return isFree;
    }

    public int GetBuildingCount(int BuildingId) => BuildingDataList.Count(building => building.BuildingId == BuildingId);

    /// <summary>How many of this kind the centre allows.</summary>
    public int GetBuildingMaxNum(int BuildingId) => _BuildingInfoMgr.GetBuildingMaxNum(BuildingId, GetBuildingLevel(_center));

    /// <summary>How many buildings the centre allows in all.</summary>
    public int GetBuildingMaxNum() => _BuildingInfoMgr.GetCoreCrystalInfo(GetBuildingLevel(_center))?.HomeBuNum ?? 0;

    /// <summary>How many more of this kind can be built.</summary>
    public int GetCanBuildingNum(int BuildingId) => Math.Max(0, GetBuildingMaxNum(BuildingId) - GetBuildingCount(BuildingId));

    /// <summary>How many more buildings can be built in all.</summary>
    public int GetCityUnBuildCount() => GetBuildingMaxNum() - BuildingDataList.Count;

    /// <summary>The first level of the centre that allows more of this kind than now, or 0.</summary>
    public int GetCanBuildWithCoreCrystalLv(int buildingId, int buildingMaxNum, int curCoreCrystalLv)
    {
        for (var level = curCoreCrystalLv; level <= _highestCenter; level++)
        {
            if (_BuildingInfoMgr.GetBuildingMaxNum(buildingId, level) > buildingMaxNum)
            {
                return level;
            }
        }
        return 0;
    }

    private void OnOneSecondTimer(float seconds) => GetBuildQueueExperTime();
}

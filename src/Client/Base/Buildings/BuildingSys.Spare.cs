using BuildingMsg;

namespace Vantor.Sys.Building;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingSys
{
    /// <summary>Returns how many kinds of this type the player can still build.</summary>
    public int GetAllBuildingNumByType(int BuildingType) =>
        _BuildingInfoMgr.GetBuildingListByType(BuildingType)?.Count(kind => GetCanBuildingNum(kind) > 0) ?? 0;

    /// <summary>Returns how many kinds the player can still build, of all types.</summary>
    public int GetAllBuildingNum() => Enumerable.Range(1, _BuildingInfoMgr.GetBuildingTypeCount()).Sum(GetAllBuildingNumByType);

    public void RequestUnlockBuilding(int BuildingId) => SendOnce<MSG_RESP_BUILD_STAR_UP>(new MSG_REQUEST_BUILD_STAR_UP { Id = BuildingId });

    public int GetBarracksLevel() => GetBuildingLevel(_barracks);

    /// <summary>Raises or lowers the flag of a hero camp; a status of 0 lowers it.</summary>
    public void RequestSetHeroBaseStatus(uint IndexId, uint Status) =>
        Send(new MSG_REQUEST_UPDATE_HEROBASE_STATE { IndexId = IndexId, State = Status });
}

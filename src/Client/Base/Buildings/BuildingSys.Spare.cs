using BuildingMsg;

namespace Vantor.Sys.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuildingSys
{
    /// <summary>Returns how many kinds of buildings of this type haven't reached the limit that the core's level sets.</summary>
    public int GetAllBuildingNumByType(int BuildingType) =>
        _BuildingInfoMgr.GetBuildingListByType(BuildingType)?.Count(kind => GetCanBuildingNum(kind) > 0) ?? 0;

    /// <summary>Returns how many kinds of buildings haven't reached the limit that the core's level sets. Decorations don't count.</summary>
    public int GetAllBuildingNum() => Enumerable.Range(1, _BuildingInfoMgr.GetBuildingTypeCount()).Sum(GetAllBuildingNumByType);

    /// <summary>Asks the server to unlock a kind of building. The local servers don't answer this request.</summary>
    public void RequestUnlockBuilding(int BuildingId) => SendOnce<MSG_RESP_BUILD_STAR_UP>(new MSG_REQUEST_BUILD_STAR_UP { Id = BuildingId });

    public int GetBarracksLevel() => GetBuildingLevel(_barracks);

    /// <summary>Raises the flag on a hero camp, or lowers it if the status is 0. A raised flag shows the camp's range in the layout editor.</summary>
    public void RequestSetHeroBaseStatus(uint IndexId, uint Status) =>
        Send(new MSG_REQUEST_UPDATE_HEROBASE_STATE { IndexId = IndexId, State = Status });
}

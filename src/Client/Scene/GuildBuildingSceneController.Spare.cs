using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>
    /// Equivalent to <see cref="CreateBuilding_Callback"/>. Call only one of them for a new building, because each adds the building to the territory.
    /// </summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>
    /// Removes a new building from the screen when its construction was cancelled. A building with a level above 0 stays, because only its upgrade was
    /// cancelled.
    /// </summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>Equivalent to <see cref="CreateBuilding_Callback"/>. Call only one of them for a new building, because each adds it to the territory.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>
    /// To be called when the construction of a new building was cancelled. Removes the building from the screen. Can also be called for a cancelled upgrade:
    /// then the building has a level above 0, and stays.
    /// </summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

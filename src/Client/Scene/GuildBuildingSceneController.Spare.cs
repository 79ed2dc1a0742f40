using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>To be called when a new building is finished.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>To be called when the construction of a new building was cancelled.</summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>The work on a new building has ended.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>A new building was given up.</summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.Tell(view => view.SeverConfirmBuilding(false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>Equivalent to <see cref="CreateBuilding_Callback"/>. Call only one of them for a new building, because each adds it to the territory.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>
    /// To be called when a new building or an upgrade was cancelled. Removes the new building that the player is placing, unless <paramref name="msg"/> has a
    /// level above 0, which stands for an upgrade.
    /// </summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

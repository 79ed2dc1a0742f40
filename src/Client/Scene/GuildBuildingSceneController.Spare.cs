using Vantor.Sys.Building.Data;

namespace Vantor.Controller.Scene;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GuildBuildingSceneController
{
    /// <summary>Equivalent to <see cref="CreateBuilding_Callback"/>. Call only one of them for a new building, because each adds it to the territory.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg) => CreateBuilding_Callback(msg);

    /// <summary>Removes the new building that the server hasn't accepted yet. Removes nothing if the given building has a level above 0.</summary>
    /// <param name="msg">The building whose construction or upgrade was cancelled. It stays on the territory.</param>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }
}

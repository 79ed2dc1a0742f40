using Vantor.Game.Building;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <content>
/// Connects the island with the building system, which talks to the server. A new building goes through these steps:
/// 1. CreateBuilding shows it in the free place nearest to the middle of the island.
/// 2. The island reports at once whether it fits there. On_SMT_CreateMoveBuilding then requests it from the server, or removes it.
/// 3. CreateBuilding_Callback handles the server's answer. Now the player can move the building.
/// 4. CreateBuildingOver_Callback is called when its construction is finished. So far, this step is left out, because construction takes no time.
/// </content>
public sealed partial class SelfSceneController
{
    /// <summary>The new building's kind: its id in the building table.</summary>
    private int CreateBuildingId;

    /// <summary>Column of the new building's first cell.</summary>
    private short Create_PosX;

    /// <summary>Row of the new building's first cell.</summary>
    private short Create_PosY;

    public bool CanCreateBuilding { get; private set; } = true;

    /// <summary>Builds a new building in a free place. The island ignores this while the server hasn't answered about the previous one.</summary>
    public void CreateBuilding(int BuildingId)
    {
        if (CanCreateBuilding)
        {
            CanCreateBuilding = false;
            _MapView.IfThere(view => view.CreateBuilding(BuildingId, level: 0)); // also calls On_SMT_CreateMoveBuilding
            var isStillPlacing = BuildingMove.GetInstance().GetcreateBuilding();
            CanCreateBuilding = !isStillPlacing;
        }
    }

    /// <summary>Step 2: requests the new building from the server, or removes it if there is no room.</summary>
    /// <param name="Result">0 if the building fits where it is.</param>
    private void On_SMT_CreateMoveBuilding(int Result, SM_AddBuilding? aData)
    {
        if (aData is { } message)
        {
            CreateBuildingId = message.BuildingID;
            Create_PosX = message.posX;
            Create_PosY = message.posY;
            ConfirmBuilding(Result == 0);
        }
        if (Result != 0)
        {
            Toast(SharedTexts.NoRoom);
        }
    }

    /// <summary>Requests the new building from the server (true), or removes it (false).</summary>
    public void ConfirmBuilding(bool CreateBool)
    {
        CanCreateBuilding = true;
        Post(SysMessageTypes.SMT_Building_ShowCreateBuildingPanel, 0); // 0 hides the buttons for placing it
        if (CreateBool)
        {
            BuildingSys.GetInstance().CreateBuilding(CreateBuildingId, Create_PosX, Create_PosY, Flag: 0); // 1 would speed up an existing building
        }
        _MapView.IfThere(view => view.ConfirmBuilding(CreateBool));
    }

    /// <summary>Step 3: called when the server has accepted or refused the new building.</summary>
    /// <param name="msg">The new building; null if it was refused.</param>
    public void CreateBuilding_Callback(bool Result, BuildingData? msg)
    {
        _MapView.IfThere(view => view.SeverConfirmBuilding(Result, Result && msg != null ? GetSM_AddBuilding(msg) : null));
        Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, msg);
    }

    /// <summary>Step 4: called when the construction of a new building is finished.</summary>
    public void CreateBuildingOver_Callback(BuildingData msg)
    {
        _MapView.IfThere(view => view.SeverConfirmBuilding(IsCreate: true, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_ShowBuildingCreateOverTip, msg.BuildingId, msg.Level);
    }

    /// <summary>Called when the player cancels a construction or an upgrade, and again when the server has confirmed this.</summary>
    public void CancelCreateBuilding_Callback(BuildingData msg)
    {
        _MapView.IfThere(view => view.SeverConfirmBuilding(IsCreate: false, GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, msg);
    }

    /// <param name="ServerId">The building's id on the island.</param>
    public BuildingData? GetBuildingData(int ServerId) => BuildingSys.GetInstance().GetBuildingData(ServerId);

    public void UpdateBuildingPosition(BuildingData building) => _MapView.IfThere(view => view.EditBuilding(GetSM_AddBuilding(building)));

    /// <summary>Called when work on a building has begun or ended, or when its remaining time has changed.</summary>
    public void UpgradeBuilding_Callback(BuildingData? msg) => Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, msg);

    /// <summary>Called when the time of a construction or an upgrade is over. Completes it, and tells the server.</summary>
    public void UpgradeOverCallback(int ServerId)
    {
        BuildingSys.GetInstance().UpgradeOver(ServerId, SendMsg: true);
        Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, GetBuildingData(ServerId));
    }

    /// <summary>Called when a building has become one of another kind.</summary>
    public void ChangeBuilding_Callback(BuildingData msg)
    {
        _MapView.IfThere(view => view.ChangeBuilding(msg.IndexId, msg.BuildingId, msg.Level));
        Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, msg);
    }

    /// <summary>Called when a building was removed.</summary>
    public void DeleteBuilding_Callback(int IndexId, int BuildingId)
    {
        Post(SysMessageTypes.SMT_Building_DeleteBuildingOver, IndexId, BuildingId);
        _MapView.IfThere(view => view.DelBuilding(IndexId));
    }

    /// <summary>Raises the flag on a hero camp, or lowers it if the status is 0.</summary>
    public void SetBuildingFlag(uint BuildingIndexId, uint Status) => _MapView.IfThere(view => view.SetFlagForm((int)BuildingIndexId, (int)Status));

    /// <summary>Shows or hides the mark of a building that can be upgraded.</summary>
    public void SetUpgradeFlag(int BuildingIndexId, bool Status) => _MapView.IfThere(view => view.SetLevelUI(BuildingIndexId, Status));

    /// <summary>Called when the player has put down a building. Sends its new position to the server.</summary>
    /// <param name="Result">0 if the building fits where the player has put it.</param>
    private void On_SMT_MoveBuilding(int Result, SM_AddBuilding message)
    {
        if (Result == 0)
        {
            BuildingSys.GetInstance().MoveBuilding(message.SeverID, message.posX, message.posY);
        }
    }
}

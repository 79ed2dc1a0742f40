using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Battle;
using Vantor.Game.Alliance;
using Vantor.Game.Map;
using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <summary>Controls <see cref="AllianceCreateView"/>, the view in which the guild's territory is built.</summary>
public sealed partial class GuildBuildingSceneController : Sys_Singleton<GuildBuildingSceneController>, ISceneController
{
    private AllianceCreateView? _AllianceCreateView;

    /// <summary>Id of the new building that is being placed, in the table of guild buildings.</summary>
    private int CreateBuildingId;

    /// <summary>Column of the new building's first cell.</summary>
    private short Create_PosX;

    /// <summary>Row of the new building's first cell.</summary>
    private short Create_PosY;

    public GuildBuildingSceneController()
    {
        Hear<SM_AddBuilding>(SysMessageTypes.SMT_GuildBuilding_CreateMove, On_SMT_GuildBuilding_CreateMove);
        Hear<SM_AddBuilding>(SysMessageTypes.SMT_GuildBuilding_Move, On_SMT_GuildBuilding_Move);
        Hear(SysMessageTypes.SMT_GuildBuilding_LockEdit, On_SMT_GuildBuilding_LockEdit);
    }

    /// <summary>Whether the player is in a battle, changes a layout of the island, or is on the way to a battle or another view.</summary>
    private static bool IsPlayerElsewhere => BattleScheduler.singleton.Requested || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit
        || SceneController.CurView == E_ViewStatus.LAYOUT_MANAGER || CameraMove.GetInstance().IsPlayerLeaving;

    /// <param name="MapId">Id of the territory's surroundings in MapRes.json.</param>
    /// <param name="LayoutId">Number of the layout to show, from 1; -1 for the layout in use.</param>
    public void OpenScene(short MapId, int LayoutId)
    {
        _AllianceCreateView = AllianceCreateView.GetInstance();
        _AllianceCreateView.MapInit(MapId);
        GuildBuildingSys.GetInstance().ShowGuildLayout(LayoutId);
        SetCreateAndMoveControl(true);
    }

    public void CloseScene()
    {
        _AllianceCreateView.IfThere(view => view.CloseMap());
        _AllianceCreateView = null;
    }

    /// <summary>Sets whether the player can arrange the buildings, or only look at them.</summary>
    public void SetCreateAndMoveControl(bool v) => _AllianceCreateView.IfThere(view => view.SetCreateAndMoveControl(v));

    /// <summary>Deselects the selected building.</summary>
    public void UnCheckShader() => _AllianceCreateView.IfThere(view => view.UnCheckShader());

    /// <summary>Puts down the building that the player holds, and clears the selection. Does nothing while a new building is being placed.</summary>
    public void ReleaseBuilding() => _AllianceCreateView.IfThere(view => view.ReleaseBuilding());

    /// <summary>Cancels a new building that is being placed, or deselects the selected building. Returns false if there is neither.</summary>
    public bool CancelSelection()
    {
        if (_AllianceCreateView == null)
        {
            return false;
        }
        if (_AllianceCreateView.IsPlacing)
        {
            ConfirmBuilding(CreateBool: false);
            return true;
        }
        var isSelected = _AllianceCreateView.HasSelection;
        ReleaseBuilding();
        return isSelected;
    }

    /// <summary>Shows a layout, without buildings that the guild doesn't have. If a building's position isn't free, writes another position into the layout.</summary>
    public void ShowBuilding(BUILD_LAYOUT aLayout)
    {
        if (SceneController.CurView != E_ViewStatus.GUILD_BUILDING)
        {
            return;
        }
        _AllianceCreateView.IfThere(view => view.EmptyBuilding());
        foreach (var entry in aLayout.Data)
        {
            if (GuildBuildingSys.GetInstance().GetBuilding(entry.IndexId) is { } building)
            {
                var record = CreateRecord(building, (short)entry.X, (short)entry.Y);
                _AllianceCreateView.IfThere(view => view.AddBuilding(record, pos: 0)); // changes the record if its place isn't free. pos has no effect
                (entry.X, entry.Y) = (record.posX, record.posY);
            }
        }
    }

    /// <summary>
    /// Adds one of the guild's buildings to the edited layout, in the free place nearest to the middle of the territory. Returns false if there is none.
    /// </summary>
    public bool AddBuilindg(BUILD_INFO aBuilding)
    {
        var record = CreateRecord(aBuilding, -1, -1); // -1 stands for any free place, which AddBuilding then writes into the record
        _AllianceCreateView.IfThere(view => view.AddBuilding(record, pos: 0));
        if (record.posX < 0)
        {
            return false;
        }
        GuildBuildingSys.GetInstance().AddBuildingToEditingLayout(aBuilding.IndexId, record.posX, record.posY);
        UpgradeBuilding_Callback(GetBuildingData(aBuilding.IndexId)!); // shows whether the building is being built or upgraded
        return true;
    }

    /// <summary>Shows a new building, for which the player then chooses a place. Returns false if there is no free place.</summary>
    /// <param name="Building">Id of the new building in the table of guild buildings.</param>
    public bool CreateBuilding(int Building)
    {
        if (_AllianceCreateView == null || !_AllianceCreateView.CreateBuilding(Building))
        {
            return false;
        }
        Post(SysMessageTypes.SMT_GuildBuilding_ShowCreateBuildingPanel, 1); // shows the buttons for placing it
        return true;
    }

    /// <summary>Shows the last new building again, for which the player then chooses another place.</summary>
    public void PlaceAgain() => CreateBuilding(CreateBuildingId);

    /// <summary>Builds the new building at the chosen place, or removes it if the player has cancelled.</summary>
    public void ConfirmBuilding(bool CreateBool)
    {
        Post(SysMessageTypes.SMT_GuildBuilding_ShowCreateBuildingPanel, 0); // hides the buttons
        if (CreateBool)
        {
            GuildBuildingSys.GetInstance().RequestCreateBuilding(CreateBuildingId, Create_PosX, Create_PosY);
        }
        _AllianceCreateView.IfThere(view => view.ConfirmBuilding(CreateBool));
    }

    /// <summary>Adds the new building to the territory, or removes it from the screen.</summary>
    /// <param name="msg">The new building; null if it isn't built after all.</param>
    public void CreateBuilding_Callback(BuildingData? msg)
    {
        _AllianceCreateView.IfThere(view => view.SeverConfirmBuilding(msg != null, msg == null ? null : GetSM_AddBuilding(msg)));
        Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);
    }

    /// <summary>Updates what the screen shows about a building, for example after its upgrade has begun or ended.</summary>
    public void UpgradeBuilding_Callback(BuildingData msg) => Post(SysMessageTypes.SMT_GuildBuilding_RefreshBuildingInfo, 0, msg);

    /// <summary>Completes all buildings whose time is up, not only the given one.</summary>
    public void UpgradeOverCallback(int ServerId) => GuildBuildingSys.GetInstance().FinishBuildings();

    public BuildingData? GetBuildingData(int ServerId) => GuildBuildingSys.GetInstance().GetBuildingData(ServerId);

    /// <summary>Converts a building's data to the record that the view needs.</summary>
    public SM_AddBuilding GetSM_AddBuilding(BuildingData aBuilding) => new()
    {
        BuildingID = aBuilding.BuildingId,
        SeverID = aBuilding.IndexId,
        Level = aBuilding.Level,
        posX = (short)aBuilding.PosX,
        posY = (short)aBuilding.PosY,
    };

    /// <summary>Returns the screen position for buttons at a building: below it if <paramref name="direction"/> is true, else above it.</summary>
    public Vector2 GetPositionUI(int ServerId, bool direction) => _AllianceCreateView == null ? default : _AllianceCreateView.GetPositionUI(ServerId, direction);

    /// <summary>Returns the screen position above a building's roof, where its tips are shown.</summary>
    public Vector2 GetVerticesUI(int ServerId) => _AllianceCreateView == null ? default : _AllianceCreateView.GetVerticesUI(ServerId);

    private static SM_AddBuilding CreateRecord(BUILD_INFO building, short x, short y) => new()
    {
        BuildingID = building.BuildId,
        Level = (short)building.Level,
        SeverID = building.IndexId,
        posX = x,
        posY = y,
        statue = (short)(building.OverTime == 0 ? 0 : 1), // 1 while it is being built or upgraded
    };

    /// <summary>Stores the position of the new building.</summary>
    private void On_SMT_GuildBuilding_CreateMove(SM_AddBuilding message)
    {
        CreateBuildingId = message.BuildingID;
        Create_PosX = message.posX;
        Create_PosY = message.posY;
    }

    /// <summary>
    /// Stores the position of a building that was put down. This has no effect: before the position of a new building is read,
    /// <see cref="On_SMT_GuildBuilding_CreateMove"/> replaces it.
    /// </summary>
    /// <param name="Result">0 if the building fits where the player has put it.</param>
    private void On_SMT_GuildBuilding_Move(int Result, SM_AddBuilding message)
    {
        if (Result == 0)
        {
            Create_PosX = message.posX;
            Create_PosY = message.posY;
        }
    }

    /// <summary>
    /// Opens the territory for changes when the player has received the right to change it. Gives the right back if the player has gone elsewhere before a
    /// slow server has answered.
    /// </summary>
    private void On_SMT_GuildBuilding_LockEdit()
    {
        if (!GuildBuildingSys.GetInstance().EditLock)
        {
            return;
        }
        if (IsPlayerElsewhere)
        {
            GuildBuildingSys.GetInstance().RequestLockEdit(Lock: false);
            return;
        }
        UIMgr.instance.CloseAll();
        SceneController.singleton.EnterGuildBuilding(MapId: 1, GuildBuildingSys.LayoutInUse);
    }
}

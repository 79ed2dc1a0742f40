using GuildMsg;

namespace Assets.Scripts.Sys.Guild;

/// <content>
/// The part that constructs new buildings, which is only possible while the layout in use is on the screen. The server only accepts a building if the saved
/// layout has room for it. Therefore, the client saves a changed layout before it requests the building. If the server refuses the building, the client
/// saves the former layout again.
/// </content>
public sealed partial class GuildBuildingSys
{
    /// <summary>The layout to save again if the server refuses the new building; null for none.</summary>
    private BUILD_LAYOUT? _layoutToRestore;

    /// <summary>Requests a new building. If the layout has changes that can be saved, asks the player whether to save them and build.</summary>
    public void RequestCreateBuilding(int BuildingId, short PosX, short PosY)
    {
        const int saveAndBuildText = 683106;
        var request = new MSG_REQUEST_CREATE_GUILD_BUILD { BuildId = BuildingId, X = PosX, Y = PosY };
        var canSaveChanges = CanSaveLayout() == LayoutState.Changed;
        if (!canSaveChanges)
        {
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(saveAndBuildText), (answer, _, _) =>
        {
            if (answer != ConfirmPanel.ConfirmPanelResult.OK)
            {
                RemoveNewBuildingFromScreen();
                return;
            }
            _layoutToRestore = GetCurLayout()?.Clone();
            RequestSaveLayout();
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
        });
    }

    private void OnNewBuildingAnswered(MSG_RESP_CREATE_GUILD_BUILD reply)
    {
        if (!CheckSuccess(reply.RetCode) || LayoutData == null)
        {
            RestoreLayoutOnServer();
            RemoveNewBuildingFromScreen();
            if (reply.RetCode == (int)GuildRetCode.Msg_Error_Guild_Build_Pos_Valid) // the server refuses the place, not the building
            {
                GuildBuildingSceneController.GetInstance().PlaceAgain();
            }
            return;
        }
        _layoutToRestore = null;
        LayoutData.BuildData.Add(reply.Data);
        if (GetCurLayout() is { } savedLayout)
        {
            AddBuildingToEditingLayout(reply.Data.IndexId, reply.X, reply.Y, savedLayout); // despite the method's name, changes the saved layout, as the server has done
        }
        AddBuildingToEditingLayout(reply.Data.IndexId, reply.X, reply.Y); // to the layout on the screen
        var building = GetBuildingData(reply.Data.IndexId)!;
        building.PosX = (ushort)reply.X;
        building.PosY = (ushort)reply.Y;
        GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(building);
    }

    /// <summary>
    /// Sends the former layout to the server, if it was replaced for the refused building. <see cref="OnLayoutSaved"/> forgets the former layout after the
    /// answer.
    /// </summary>
    private void RestoreLayoutOnServer()
    {
        if (_layoutToRestore != null)
        {
            Send(new MSG_REQUEST_SAVE_LAYOUT { Data = _layoutToRestore });
        }
    }

    private static void RemoveNewBuildingFromScreen() => GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(null); // null: not built
}

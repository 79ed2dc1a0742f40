using GuildMsg;

namespace Assets.Scripts.Sys.Guild;

/// <content>
/// The part that constructs new buildings. The server checks their places in the saved layout. If the player has changed the layout, for example to make
/// room, it is therefore saved first. If the server then refuses the building, the former layout is restored.
/// </content>
public sealed partial class GuildBuildingSys
{
    /// <summary>The layout as it was before it was saved for a new building; null if none has been requested in this way.</summary>
    private BUILD_LAYOUT? _layoutBeforeSave;

    /// <summary>Requests a new building. If the layout has unsaved changes, asks the player whether to save them and build.</summary>
    public void RequestCreateBuilding(int BuildingId, short PosX, short PosY)
    {
        const int saveAndBuildText = 683106;
        var request = new MSG_REQUEST_CREATE_GUILD_BUILD { BuildId = BuildingId, X = PosX, Y = PosY };
        if (CanSaveLayout() != LayoutState.Changed) // never incomplete: new buildings are only for the layout in use, which has all buildings
        {
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(saveAndBuildText), (answer, _, _) =>
        {
            if (answer != ConfirmPanel.ConfirmPanelResult.OK)
            {
                GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(null); // removes the new building from the screen
                return;
            }
            _layoutBeforeSave = GetCurLayout()?.Clone();
            RequestSaveLayout();
            SendOnce<MSG_RESP_CREATE_GUILD_BUILD>(request);
        });
    }

    private void OnNewBuildingAnswered(MSG_RESP_CREATE_GUILD_BUILD reply)
    {
        if (!CheckSuccess(reply.RetCode) || LayoutData == null)
        {
            if (_layoutBeforeSave != null)
            {
                Send(new MSG_REQUEST_SAVE_LAYOUT { Data = _layoutBeforeSave }); // restores the former layout on the server, without the player's changes
            }
            GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(null); // removes the new building from the screen
            return;
        }
        _layoutBeforeSave = null;
        LayoutData.BuildData.Add(reply.Data);
        if (GetCurLayout() is { } layoutInUse)
        {
            AddBuildingToEditingLayout(reply.Data.IndexId, reply.X, reply.Y, layoutInUse); // to the saved layout, as the server has done
        }
        AddBuildingToEditingLayout(reply.Data.IndexId, reply.X, reply.Y); // to the layout on the screen
        var building = GetBuildingData(reply.Data.IndexId)!;
        building.PosX = (ushort)reply.X;
        building.PosY = (ushort)reply.Y;
        GuildBuildingSceneController.GetInstance().CreateBuilding_Callback(building);
    }
}

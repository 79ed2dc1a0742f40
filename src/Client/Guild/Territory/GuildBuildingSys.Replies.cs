using GuildMsg;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <content>
/// The part that handles the server's answers. LayoutData has the layouts as the server has saved them. EditingLayout is the layout on the screen, with the
/// player's changes. Most refusals are shown here; the list of layouts shows the refusal to use a layout. The 0 at the end of a bus message has no meaning.
/// </content>
public sealed partial class GuildBuildingSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_GET_LAYOUT.Parser, reply =>
        {
            if (ShowLayoutId == _noLayout ? reply.RetCode == 0 : CheckSuccess(reply.RetCode)) // data loaded in the background fails without a message
            {
                LayoutData = reply;
                ShowBuilding();
            }
            Post(SysMessageTypes.SMT_GuildBuilding_Get, reply.RetCode, 0);
        });
        Hear(MSG_RESP_CREATE_GUILD_BUILD.Parser, OnNewBuildingAnswered);
        Hear(MSG_RESP_GUILD_BUILD_LEVELUP.Parser, reply =>
        {
            if (CheckSuccess(reply.RetCode) && GetBuilding(reply.IndexId) is { } building)
            {
                building.Level = reply.Level >= 0 ? reply.Level : building.Level; // a negative number means no change
                building.OverTime = reply.OverTime;
                GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(reply.IndexId)!);
            }
        });
        Hear(MSG_RESP_USE_LAYOUT.Parser, reply =>
        {
            if (reply.RetCode == 0 && LayoutData != null)
            {
                LayoutData.CurLayoutId = reply.LayoutId;
            }
            Post(SysMessageTypes.SMT_GuildBuilding_UseLayout, reply.RetCode, 0);
        });
        Hear(MSG_RESP_SAVE_LAYOUT.Parser, reply =>
        {
            if (CheckSuccess(reply.RetCode) && LayoutDataLoaded && reply.Data is { Id: > 0 })
            {
                SetLayout(reply.Data);
                if (reply.Data.Equals(_layoutBeforeSave))
                {
                    _layoutBeforeSave = null; // the server has the old layout again; the screen keeps the player's changes
                }
                else if (_hasShownSinceSave && reply.Data.Id == ShowLayoutId && CanSaveLayout() != LayoutState.Unchanged)
                {
                    // The player has left this layout and returned before it was saved, so the screen shows the old state. Changes made there are lost.
                    ShowBuilding();
                }
            }
            else
            {
                _layoutBeforeSave = null;
            }
            Post(SysMessageTypes.SMT_GuildBuilding_SaveLayout, reply.RetCode, 0);
        });
        Hear(MSG_RESP_CANCEL_GUILD_BUILD.Parser, reply =>
        {
            if (CheckSuccess(reply.RetCode) && GetBuilding(reply.IndexId) is { } building)
            {
                building.OverTime = 0;
                GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(reply.IndexId)!);
            }
            Post(SysMessageTypes.SMT_GuildBuilding_UpgradeCancel, reply.RetCode, reply.IndexId);
        });
        Hear(MSG_RESP_CREATE_GUILD_TERRITORY.Parser, static reply => Post(SysMessageTypes.SMT_GuildBuilding_CreateTerritory, reply.RetCode, 0));
        Hear(MSG_RESP_START_EDIT.Parser, reply =>
        {
            if (CheckSuccess(reply.RetCode))
            {
                EditLock = !reply.Cancel;
                LayoutData = EditLock ? null : LayoutData; // another member may have changed it, or it belonged to another guild
            }
            Post(SysMessageTypes.SMT_GuildBuilding_LockEdit, reply.RetCode, 0);
        });
    }

    /// <summary>Whether the request was successful. If not, tells the player why.</summary>
    private static bool CheckSuccess(int code)
    {
        if (code != 0)
        {
            Toast(GuildRefusals.Of(code));
        }
        return code == 0;
    }

    /// <summary>Replaces a layout in LayoutData. The list is in the order of the ids, which begin with 1.</summary>
    private void SetLayout(BUILD_LAYOUT layout)
    {
        var layouts = LayoutData!.LayoutData;
        while (layouts.Count < Math.Min(layout.Id, LayoutCount))
        {
            layouts.Add(new BUILD_LAYOUT());
        }
        if (layout.Id <= layouts.Count)
        {
            layouts[layout.Id - 1] = layout;
        }
    }
}

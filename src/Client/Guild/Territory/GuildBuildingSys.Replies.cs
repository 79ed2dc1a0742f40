using GuildMsg;
using Vantor.Sys.Guild;

namespace Assets.Scripts.Sys.Guild;

/// <content>
/// The part that handles the server's answers. LayoutData has all layouts as the server has saved them. EditingLayout is the layout on the screen, with the
/// player's changes. Messages on the bus inform the screens; where their payload is 0, it has no meaning.
/// </content>
public sealed partial class GuildBuildingSys
{
    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_GET_LAYOUT.Parser, OnLayoutsLoaded);
        Hear(MSG_RESP_SAVE_LAYOUT.Parser, OnLayoutSaved);
        Hear(MSG_RESP_USE_LAYOUT.Parser, OnLayoutUsed);
        Hear(MSG_RESP_CREATE_GUILD_BUILD.Parser, OnNewBuildingAnswered);
        Hear(MSG_RESP_GUILD_BUILD_LEVELUP.Parser, OnBuildingChanged);
        Hear(MSG_RESP_CANCEL_GUILD_BUILD.Parser, OnUpgradeCancelled);
        Hear(MSG_RESP_CREATE_GUILD_TERRITORY.Parser, static reply => Post(SysMessageTypes.SMT_GuildBuilding_CreateTerritory, reply.RetCode, 0));
        Hear(MSG_RESP_START_EDIT.Parser, OnEditRightAnswered);
    }

    /// <summary>Receives the buildings and all layouts, and shows one of them, unless they were only loaded in the background.</summary>
    private void OnLayoutsLoaded(MSG_RESP_GET_LAYOUT reply)
    {
        var isInBackground = ShowLayoutId == _noLayout;
        var isSuccess = isInBackground ? reply.RetCode == 0 : CheckSuccess(reply.RetCode); // the player isn't told about failures in the background
        if (isSuccess)
        {
            LayoutData = reply;
            ShowBuilding(); // shows nothing if the layouts were loaded in the background
        }
        Post(SysMessageTypes.SMT_GuildBuilding_Get, reply.RetCode, 0);
    }

    /// <summary>Stores a saved layout. If the layout was opened again before this answer, updates the screen.</summary>
    private void OnLayoutSaved(MSG_RESP_SAVE_LAYOUT reply)
    {
        if (CheckSuccess(reply.RetCode) && LayoutDataLoaded && reply.Data is { Id: > 0 } savedLayout)
        {
            SetLayout(savedLayout);
            var isRestored = savedLayout.Equals(_layoutToRestore);
            var wasOpenedAgain = _hasShownSinceSave && savedLayout.Id == ShowLayoutId;
            if (isRestored)
            {
                _layoutToRestore = null; // the player's unsaved changes stay on the screen
            }
            else if (wasOpenedAgain && CanSaveLayout() != LayoutState.Unchanged) // the screen differs from the saved layout
            {
                ShowBuilding();
            }
        }
        else
        {
            _layoutToRestore = null;
        }
        Post(SysMessageTypes.SMT_GuildBuilding_SaveLayout, reply.RetCode, 0);
    }

    /// <summary>Puts another layout in use. If the server refuses this, GuildBuildEditPanel tells the player.</summary>
    private void OnLayoutUsed(MSG_RESP_USE_LAYOUT reply)
    {
        if (reply.RetCode == 0 && LayoutData != null)
        {
            LayoutData.CurLayoutId = reply.LayoutId;
        }
        Post(SysMessageTypes.SMT_GuildBuilding_UseLayout, reply.RetCode, 0);
    }

    /// <summary>Called when an upgrade has begun or was refused, and when the server sends the level of a new building that is finished.</summary>
    private void OnBuildingChanged(MSG_RESP_GUILD_BUILD_LEVELUP reply)
    {
        if (CheckSuccess(reply.RetCode) && GetBuilding(reply.IndexId) is { } building)
        {
            building.Level = reply.Level >= 0 ? reply.Level : building.Level; // a negative number means no change
            building.OverTime = reply.OverTime;
            GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(reply.IndexId)!);
        }
    }

    private void OnUpgradeCancelled(MSG_RESP_CANCEL_GUILD_BUILD reply)
    {
        if (CheckSuccess(reply.RetCode) && GetBuilding(reply.IndexId) is { } building)
        {
            building.OverTime = 0;
            GuildBuildingSceneController.GetInstance().UpgradeBuilding_Callback(GetBuildingData(reply.IndexId)!);
        }
        Post(SysMessageTypes.SMT_GuildBuilding_UpgradeCancel, reply.RetCode, reply.IndexId);
    }

    /// <summary>Handles the server's answer when the player has asked for the right to change the territory, or has given it back.</summary>
    private void OnEditRightAnswered(MSG_RESP_START_EDIT reply)
    {
        if (CheckSuccess(reply.RetCode))
        {
            EditLock = !reply.Cancel;
            LayoutData = EditLock ? null : LayoutData; // null: another member may have changed the layouts, so they are loaded again
        }
        Post(SysMessageTypes.SMT_GuildBuilding_LockEdit, reply.RetCode, 0);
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

using AccountMsg;
using BuildingMsg;
using Vantor.Sys.Building.Data;
using Vantor.Sys.LayoutManager;

namespace Vantor.Sys.Building;

/// <content>The part that handles the server's messages about the island.</content>
public sealed partial class BuildingSys
{
    /// <summary>Result code: the player doesn't have this look of the core yet. The panel with the looks tells the player.</summary>
    public const int LookNotOwned = 12;

    /// <summary>The text that says that all buildings have to be connected to the core.</summary>
    public const int NotConnectedText = 601007;

    private const int _flagRaisedText = 6069;
    private const int _flagLoweredText = 6070;

    /// <summary>The state of the flag on each hero camp: 0 if it is lowered. The layout editor only shows the range of a camp whose flag is raised.</summary>
    private MSG_DBSERVER_HEROBASE_INFO HeroBaseMsg = new();

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_BUILDINFO.Parser, ON_MSG_DBSERVER_BUILDINFO);
        Hear(MSG_RESP_CREATEBUILD.Parser, ON_MSG_RESP_CREATEBUILD);
        Hear(MSG_RESP_CREATEBUILDCOMPLETE.Parser, ON_MSG_RESP_CREATEBUILDCOMPLETE);
        Hear(MSG_RESP_CANCELBUILD.Parser, ON_MSG_RESP_CANCELBUILD);
        Hear(MSG_RESP_MOVEBUILD.Parser, ON_MSG_RESP_MOVEBUILD);
        Hear(MSG_RESP_DELETEBUILD.Parser, ON_MSG_RESP_DELETEBUILD);
        Hear(MSG_RESP_DELBUILDCOMPLETE.Parser, ON_MSG_RESP_DELBUILDCOMPLETE);
        Hear(MSG_RESP_CHANGEBUILD.Parser, ON_MSG_RESP_CHANGEBUILD);
        Hear(MSG_DBSERVER_HEROBASE_INFO.Parser, ON_MSG_DBSERVER_HEROBASE_INFO);
        Hear(MSG_RESP_UPDATE_HEROBASE_STATE.Parser, ON_MSG_RESP_UPDATE_HEROBASE_STATE);
        Hear(MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME.Parser, ON_MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME);
        Hear(MSG_RESP_NEW_UNLOCK_BUILD.Parser, ON_MSG_RESP_NEW_UNLOCK_BUILD);
        Hear(MSG_RESP_UNLOCK_BUILD_INFO.Parser, ON_MSG_RESP_UNLOCK_BUILD_INFO);
        Hear(MSG_RESP_BUILD_LEVEL_UP.Parser, ON_MSG_RESP_BUILD_LEVEL_UP);
    }

    /// <summary>Returns the state of a hero camp's flag; 0 if it is lowered or unknown.</summary>
    public int GetHeroBaseStatus(int IndexId) => (int)(HeroBaseMsg.Data.FirstOrDefault(state => state.IndexId == IndexId)?.State ?? 0);

    private void ON_MSG_DBSERVER_BUILDINFO(MSG_DBSERVER_BUILDINFO push)
    {
        if (push.SrcUserId != PlayerSys.OwnId)
        {
            return;
        }
        foreach (var entry in push.Data.Take(push.DataLen))
        {
            if (GetBuildingData((int)entry.IndexId) is not { } building)
            {
                AddBuilding((int)entry.IndexId, (int)entry.BuildingId, (short)entry.LevelId, entry.PosX, entry.PosY, entry.EndTime);
                continue;
            }
            // The building is known from an earlier login that was interrupted.
            building.PosX = (ushort)entry.PosX;
            building.PosY = (ushort)entry.PosY;
            ChangeKindAndLevel(building, (int)entry.BuildingId, (short)entry.LevelId);
            building.EndTime = entry.EndTime;
        }
        SelfSceneController.GetInstance().ShowBuilding();
        CityBuildingListSort();
    }

    /// <summary>Handles the answer to a request to build, to upgrade, or to speed up either.</summary>
    private void ON_MSG_RESP_CREATEBUILD(MSG_RESP_CREATEBUILD reply)
    {
        var building = GetBuildingData(reply.IndexId);
        if (reply.RetCode != 0)
        {
            ShowWorkRefusal(reply);
        }
        else if (building == null)
        {
            AddPlacedBuilding(reply);
        }
        else
        {
            ApplyWorkProgress(building, reply);
        }
    }

    /// <summary>Tells the player why a building can't be built, upgraded or completed.</summary>
    private void ShowWorkRefusal(MSG_RESP_CREATEBUILD reply)
    {
        if (reply.LevelId < 0) // a new building
        {
            const int noRoomOrNotConnected = 4;
            SelfSceneController.GetInstance().CreateBuilding_Callback(Result: false, null);
            // The client has already checked that there is room, so the building isn't connected.
            Toast(reply.RetCode == noRoomOrNotConnected ? NotConnectedText : SharedTexts.NoMoreBuildings);
            return;
        }
        ShowServerRefusal(nameof(ON_MSG_RESP_CREATEBUILD), reply.RetCode);
    }

    private void AddPlacedBuilding(MSG_RESP_CREATEBUILD reply)
    {
        var building = AddBuilding(reply.IndexId, reply.BuildingId, (short)reply.LevelId, reply.PosX, reply.PosY, reply.NeedTime);
        SelfSceneController.GetInstance().CreateBuilding_Callback(Result: true, building);
        if (reply.NeedTime <= 0)
        {
            Post(SysMessageTypes.SMT_ShowBuildingCreateOverTip, building.BuildingId, building.Level);
        }
        LayoutManagerSys.GetInstance().UpdateBuilding(building.IndexId);
        CheckBuildingUpdate(notifiesScreens: true);
    }

    /// <summary>Handles a construction or upgrade that has begun, has been shortened, or is complete.</summary>
    private void ApplyWorkProgress(BuildingData building, MSG_RESP_CREATEBUILD reply)
    {
        _secondsLeftWhenCancelled.Remove(building.IndexId); // outdated now
        if (reply.NeedTime < 1)
        {
            Complete(building, reply.LevelId);
        }
        else
        {
            SetLevel(building, reply.LevelId);
            building.EndTime = reply.NeedTime; // both are the remaining seconds
            CheckBuildingUpdate(notifiesScreens: true);
            if (building.IsCenter)
            {
                Post(SysMessageTypes.SMT_Building_BeginUpgrade);
            }
        }
        SelfSceneController.GetInstance().UpgradeBuilding_Callback(building);
    }

    /// <summary>Does nothing: the client completes buildings by its own countdown.</summary>
    private void ON_MSG_RESP_CREATEBUILDCOMPLETE(MSG_RESP_CREATEBUILDCOMPLETE _)
    {
    }

    private void ON_MSG_RESP_CANCELBUILD(MSG_RESP_CANCELBUILD reply)
    {
        var hasStoppedCountdown = _secondsLeftWhenCancelled.Remove(reply.IndexId, out var secondsLeft); // CancelBuilding stopped it before the request
        var building = GetBuildingData(reply.IndexId);
        if (reply.RetCode != 0)
        {
            if (hasStoppedCountdown && building != null)
            {
                building.EndTime = Math.Max(1, secondsLeft); // starts the countdown again
                SelfSceneController.GetInstance().UpgradeBuilding_Callback(building);
            }
            ShowServerRefusal(nameof(ON_MSG_RESP_CANCELBUILD), reply.RetCode);
            return;
        }
        if (building == null)
        {
            return;
        }
        building.EndTime = 0;
        SelfSceneController.GetInstance().CancelCreateBuilding_Callback(building);
        CheckBuildingUpdate(notifiesScreens: true);
    }

    /// <summary>Handles the answer to a move. After a refusal, the building moves back, unless the player has already moved it again.</summary>
    private void ON_MSG_RESP_MOVEBUILD(MSG_RESP_MOVEBUILD reply)
    {
        var isLastMove = _pendingMoves.GetValueOrDefault(reply.IndexId) <= 1;
        if (isLastMove)
        {
            _pendingMoves.Remove(reply.IndexId);
        }
        else
        {
            _pendingMoves[reply.IndexId]--;
        }
        if (GetBuildingData(reply.IndexId) is not { } building)
        {
            return; // the player has removed it, and put it down before the server had answered
        }
        if (reply.RetCode != 0)
        {
            if (isLastMove)
            {
                SelfSceneController.GetInstance().UpdateBuildingPosition(building);
            }
            ShowServerRefusal(nameof(ON_MSG_RESP_MOVEBUILD), reply.RetCode);
        }
        else
        {
            building.PosX = (ushort)reply.PosX;
            building.PosY = (ushort)reply.PosY;
            LayoutManagerSys.GetInstance().UpdateBuilding(building.IndexId);
        }
    }

    private void ON_MSG_RESP_DELETEBUILD(MSG_RESP_DELETEBUILD reply)
    {
        if (reply.RetCode != 0)
        {
            ShowServerRefusal(nameof(ON_MSG_RESP_DELETEBUILD), reply.RetCode);
        }
        else if (reply.NeedTime == 0 && GetBuildingData(reply.IndexId) is { } building) // if NeedTime is above 0, MSG_RESP_DELBUILDCOMPLETE follows later
        {
            DeleteBuildingCompleted(building);
        }
        Post(SysMessageTypes.SMT_Builidng_DelBuilding);
    }

    private void ON_MSG_RESP_DELBUILDCOMPLETE(MSG_RESP_DELBUILDCOMPLETE push)
    {
        if (GetBuildingData(push.IndexId) is { } building)
        {
            DeleteBuildingCompleted(building);
        }
    }

    private void ON_MSG_RESP_CHANGEBUILD(MSG_RESP_CHANGEBUILD reply)
    {
        if (reply.RetCode != 0)
        {
            Post(SysMessageTypes.SMT_Builidng_ChangeError, reply.RetCode);
            if (reply.RetCode != LookNotOwned)
            {
                ShowServerRefusal(nameof(ON_MSG_RESP_CHANGEBUILD), reply.RetCode);
            }
            return;
        }
        if (GetBuildingData(reply.IndexId) is { } building)
        {
            ChangeKindAndLevel(building, reply.ChangeId, reply.ChangeLevel);
            SelfSceneController.GetInstance().ChangeBuilding_Callback(building);
            LayoutManagerSys.GetInstance().UpdateBuilding(building.IndexId);
        }
    }

    private void ON_MSG_DBSERVER_HEROBASE_INFO(MSG_DBSERVER_HEROBASE_INFO push)
    {
        HeroBaseMsg = push;
        foreach (var state in HeroBaseMsg.Data)
        {
            SelfSceneController.GetInstance().SetBuildingFlag(state.IndexId, state.State);
        }
    }

    private void ON_MSG_RESP_UPDATE_HEROBASE_STATE(MSG_RESP_UPDATE_HEROBASE_STATE reply)
    {
        if (reply.RetCode == 0)
        {
            SelfSceneController.GetInstance().SetBuildingFlag(reply.IndexId, reply.State);
            LayoutManagerSceneController.GetInstance().SetBuildingFlag(reply.IndexId, reply.State);
            if (HeroBaseMsg.Data.FirstOrDefault(state => state.IndexId == reply.IndexId) is { } camp)
            {
                camp.State = reply.State;
            }
            else
            {
                HeroBaseMsg.Data.Add(new HEROBASE_INFO { IndexId = reply.IndexId, State = reply.State });
            }
            Toast(reply.State != 0 ? _flagRaisedText : _flagLoweredText);
        }
        Post(SysMessageTypes.SMT_Builidng_HeroBaseStatus, (int)reply.IndexId);
    }

    /// <summary>Stores when the player's extra builder leaves.</summary>
    private void ON_MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME(MSG_NOTICE_UPDATE_BUILD_QUEUE_EXPER_TIME notice) =>
        SetBuildQueueExperTime(notice.BuildQueueExperTime);

    private void ON_MSG_RESP_UNLOCK_BUILD_INFO(MSG_RESP_UNLOCK_BUILD_INFO reply) => BuildingUnlockMsg = reply;

    /// <summary>Adds the kinds of buildings that the player has just unlocked.</summary>
    private void ON_MSG_RESP_NEW_UNLOCK_BUILD(MSG_RESP_NEW_UNLOCK_BUILD push)
    {
        if (GetUnlockBuildings() is not { } levelsByKind)
        {
            return;
        }
        foreach (var (kind, level) in push.Data)
        {
            if (levelsByKind.TryAdd(kind, level))
            {
                AddNewBuilding(kind); // marks it as new until the player has looked at it
            }
        }
        Post(SysMessageTypes.SMT_Building_NewUnLock, 0, push);
    }

    /// <summary>Handles the answer to an upgrade with cards, which upgrades all buildings of a kind at once.</summary>
    private void ON_MSG_RESP_BUILD_LEVEL_UP(MSG_RESP_BUILD_LEVEL_UP reply)
    {
        if (reply.RetCode == 0)
        {
            if (GetUnlockBuildings() is { } levelsByKind && levelsByKind.ContainsKey(reply.Id))
            {
                levelsByKind[reply.Id] = reply.Lv;
            }
            foreach (var building in BuildingDataList.FindAll(building => building.BuildingId == reply.Id))
            {
                Complete(building, reply.Lv);
                Post(SysMessageTypes.SMT_Building_RefreshBuildingInfo, 0, building);
            }
        }
        else
        {
            ShowServerRefusal(nameof(ON_MSG_RESP_BUILD_LEVEL_UP), reply.RetCode);
        }
        Post(SysMessageTypes.SMT_Building_LevelUp, reply.RetCode);
    }

    private static void ShowServerRefusal(string handler, int code) => MessagePanelMgr.GetInstance().ShowRefusal(code, $"{handler} Code:{code}");
}

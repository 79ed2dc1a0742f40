using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.WorldMap;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Team;

/// <content>Following the captain. Who is too far away jumps to him first.</content>
public sealed partial class TeamMgr
{
    /// <summary>Steps of the server between two homes, on either axis, from which one can follow the other.</summary>
    private const int _reach = 600;

    /// <summary>The player answers his captain, who has asked him to follow.</summary>
    private bool _isInviteFollow;

    /// <summary>Whether the player has eyes for such a question now.</summary>
    public bool canShowSnakeConfirm
    {
        get
        {
            if (UIMgr.instance.PanelOpened<ArenaViewPanel>() || UIMgr.instance.PanelOpened<ArenaPeakViewPanel>() || UIMgr.instance.PanelOpened<BattleInletPanel>() || WorldUIUtil.singleton.IsBorderlandMatching(showTips: false))
            {
                return false;
            }
            return SceneController.CurView switch
            {
                E_ViewStatus.HOME or E_ViewStatus.WORLD => WorldMapSystem.Instance.currentMap is MainMap,
                E_ViewStatus.GUILDHUNTING => WorldMapSystem.Instance.currentMap is GuildHuntingMap,
                _ => false,
            };
        }
    }

    /// <summary>Offers to follow the captain, if that makes sense.</summary>
    public void ShowJoinSnakeConfirm()
    {
        const int follow = 202008;
        if (!canShowSnakeConfirm || WorldUIUtil.singleton.IsPVP(_myUserID, showTips: false) || Teams.IsCaptain(_myUserID) || Teams.IsTeamFollowState(_myUserID))
        {
            return;
        }
        MessagePanelMgr.GetInstance().Ask(Text(follow), () => TeamSnakeJoinCheck(isInviteFollow: false), showCloseBtn: false);
    }

    /// <param name="isInviteFollow">The captain has asked for it.</param>
    public void TeamSnakeJoinCheck(bool isInviteFollow)
    {
        _isInviteFollow = isInviteFollow;
        var captain = Teams.TryGetCaptainId(_myUserID);
        if (IsInSnakeRange(captain))
        {
            TeamSnakeJoin();
            return;
        }
        var place = Teams.GetTeamMemberPos(captain);
        if (place == default)
        {
            Log.Warning("传送跟随 worldPos is zero");
            Toast(TeamSys.TooFar);
            return;
        }
        var target = WorldMapSystem.Instance.currentMap!.GetServerWorldPosByClientWorldPos(place);
        WorldMapSystem.Instance.RequestTransfer(target, EPathSource.ToTransferSnakeCaptain, (int)captain);
    }

    private static bool IsInSnakeRange(ulong captain)
    {
        if (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, captain) is not HomeLogic home)
        {
            return false;
        }
        var away = WorldMapSystem.Instance.currentMap!.GetServerWorldPosByClientWorldPos(home.data.worldPos) - PlayerSys.GetInstance().GetUserPos();
        return Math.Abs(away.x) <= _reach && Math.Abs(away.y) <= _reach;
    }

    /// <summary>The captain asks. No answer is a refusal.</summary>
    private void On_SMT_WorldMap_TeamInviteFollow()
    {
        const int captainAsks = 202010;
        if (!canShowSnakeConfirm)
        {
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(captainAsks), (answer, _, _) =>
        {
            if (answer == ConfirmPanelResult.OK)
            {
                TeamSnakeJoinCheck(isInviteFollow: true);
                return;
            }
            Server.RequestTeamSnakeJoinCaptainDeal(isRefuse: true);
        }, showCloseBtn: false);
    }

    /// <summary>The note that a jump brings back has room for a part of the captain's number only.</summary>
    private void OnHomeTransferArrived((ulong User, PathData.ArrivedAttachment Purpose) home)
    {
        if (home.Purpose.flag == EPathSource.ToTransferSnakeCaptain && home.User == _myUserID
            && Teams.HasTeam(_myUserID) && home.Purpose.value == (short)Teams.TryGetCaptainId(_myUserID))
        {
            TeamSnakeJoin();
        }
    }

    private void TeamSnakeJoin()
    {
        const int fights = 202049;
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, Teams.TryGetCaptainId(_myUserID)) is HomeData { IsBattleState: true })
        {
            Toast(fights);
            return;
        }
        if (_isInviteFollow)
        {
            Server.RequestTeamSnakeJoinCaptainDeal(isRefuse: false);
        }
        else
        {
            Server.RequestTeamSnakeJoin();
        }
        _isInviteFollow = false;
    }

    /// <summary>A captain leaves a dungeon with all who are in his team, the others by themselves.</summary>
    public void ExitMultiDungeon()
    {
        const int notTogether = 202030;
        if (SceneController.CurView != E_ViewStatus.TEAM_DUNGEON)
        {
            return;
        }
        if (!Teams.IsCaptain(_myUserID))
        {
            Server.RequestTeamExit();
        }
        else if (Math.Max(1, Teams.GetTeamFollowCount(_myUserID)) == Teams.myTeamInfo!.members.Count)
        {
            MultiDungeonSys.GetInstance().RequestExit();
        }
        else
        {
            Toast(notTogether);
        }
    }
}

using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.WorldMap;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Team;

/// <content>
/// The part about following the captain in a line of islands (a snake). A player who is too far away jumps to the captain first.
/// Also the part about leaving a team dungeon, which a captain can only do if all members follow.
/// </content>
public sealed partial class TeamMgr
{
    /// <summary>Largest distance from which an island can follow its captain without a jump: on each axis, in the coordinates that the server uses.</summary>
    private const int _maxFollowDistance = 600;

    /// <summary>
    /// Seconds after a refusal in which the player isn't asked again. Otherwise, members who keep making each other captain could cover the screen all the
    /// time.
    /// </summary>
    private const double _pauseAfterRefusal = 60;

    /// <summary>When the player can be asked again after a refusal, in seconds of <see cref="Time.RealNow"/>.</summary>
    private double _nextQuestion;

    /// <summary>Whether the player follows because the captain has asked for it.</summary>
    private bool _isInviteFollow;

    /// <summary>Whether the player can be asked now whether to follow the captain. The question never replaces another, such as "Leave the team?".</summary>
    public bool canShowSnakeConfirm
    {
        get
        {
            if (Time.RealNow < _nextQuestion || UIMgr.instance.HasPanel(UILayer.Input))
            {
                return false;
            }
            if (UIMgr.instance.PanelOpened<ArenaViewPanel>() || UIMgr.instance.PanelOpened<ArenaPeakViewPanel>() || UIMgr.instance.PanelOpened<BattleInletPanel>()
                || WorldUIUtil.singleton.IsBorderlandMatching(showTips: false))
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

    /// <summary>Asks the player whether to follow the captain, unless the player can't or already does.</summary>
    public void ShowJoinSnakeConfirm()
    {
        const int followCaptainText = 202008;
        if (!canShowSnakeConfirm || WorldUIUtil.singleton.IsPVP(_myUserID, showTips: false) || Teams.IsCaptain(_myUserID) || Teams.IsTeamFollowState(_myUserID))
        {
            return;
        }
        AskToFollow(followCaptainText, isInviteFollow: false);
    }

    /// <summary>Makes the player follow the captain, if necessary after a jump to the captain's island.</summary>
    /// <param name="isInviteFollow">Whether the captain has asked for it.</param>
    public void TeamSnakeJoinCheck(bool isInviteFollow)
    {
        _isInviteFollow = isInviteFollow;
        var captain = Teams.TryGetCaptainId(_myUserID);
        if (IsInSnakeRange(captain))
        {
            TeamSnakeJoin();
            return;
        }
        var map = WorldMapSystem.Instance.currentMap!;
        var position = Teams.GetTeamMemberPos(captain);
        if (position == default)
        {
            Log.Warning("传送跟随 worldPos is zero"); // The first words mean "following by a jump".
            Toast(TeamSys.TooFarText);
            return;
        }
        WorldMapSystem.Instance.RequestTransfer(map.GetServerWorldPosByClientWorldPos(position), EPathSource.ToTransferSnakeCaptain, (int)captain);
    }

    /// <summary>Makes the player follow the captain. If the captain's position is unknown, the server decides whether the captain is near enough.</summary>
    /// <param name="isInviteFollow">Whether the captain has asked for it.</param>
    private void Follow(bool isInviteFollow)
    {
        if (Teams.GetTeamMemberPos(Teams.TryGetCaptainId(_myUserID)) != default)
        {
            TeamSnakeJoinCheck(isInviteFollow);
            return;
        }
        _isInviteFollow = isInviteFollow;
        TeamSnakeJoin();
    }

    /// <summary>Whether the captain's island is near enough to follow it without a jump.</summary>
    private static bool IsInSnakeRange(ulong captain)
    {
        if (WorldMapSystem.Instance.GetUnitLogic(EUnitType.Home, captain) is not HomeLogic home)
        {
            return false;
        }
        var offset = WorldMapSystem.Instance.currentMap!.GetServerWorldPosByClientWorldPos(home.data.worldPos) - PlayerSys.GetInstance().GetUserPos();
        return Math.Abs(offset.x) <= _maxFollowDistance && Math.Abs(offset.y) <= _maxFollowDistance;
    }

    /// <summary>Asks the player whether to follow the captain, at the captain's request.</summary>
    private void On_SMT_WorldMap_TeamInviteFollow()
    {
        const int captainAsksText = 202010;
        if (canShowSnakeConfirm)
        {
            AskToFollow(captainAsksText, isInviteFollow: true);
        }
    }

    private void AskToFollow(int question, bool isInviteFollow) => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(question), (answer, _, _) =>
    {
        if (answer == ConfirmPanelResult.OK)
        {
            Follow(isInviteFollow);
            return;
        }
        _nextQuestion = Time.RealNow + _pauseAfterRefusal;
        if (isInviteFollow)
        {
            Server.RequestTeamSnakeJoinCaptainDeal(isRefuse: true);
        }
    }, showCloseBtn: false);

    /// <summary>Follows the captain after a jump to the captain's island. <c>Purpose.value</c> has only the lower 16 bits of the captain's id.</summary>
    private void OnHomeTransferArrived((ulong User, PathData.ArrivedAttachment Purpose) jump)
    {
        if (jump.Purpose.flag == EPathSource.ToTransferSnakeCaptain && jump.User == _myUserID
            && Teams.HasTeam(_myUserID) && jump.Purpose.value == (short)Teams.TryGetCaptainId(_myUserID))
        {
            TeamSnakeJoin();
        }
    }

    /// <summary>Requests to follow the captain, unless the captain is in a battle.</summary>
    private void TeamSnakeJoin()
    {
        if (WorldMapSystem.Instance.GetUnitData(EUnitType.Home, Teams.TryGetCaptainId(_myUserID)) is HomeData { IsBattleState: true })
        {
            Toast(SharedTexts.CaptainFights);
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

    /// <summary>
    /// Leaves a team dungeon. A captain can only leave together with all members. Any other member is asked first, because they also leave the team.
    /// </summary>
    public void ExitMultiDungeon()
    {
        const int allMustFollowText = 202030;
        if (SceneController.CurView != E_ViewStatus.TEAM_DUNGEON)
        {
            return;
        }
        if (!Teams.IsCaptain(_myUserID))
        {
            AskToLeaveTeam();
            return;
        }
        var lineLength = Math.Max(1, Teams.GetTeamFollowCount(_myUserID)); // the count includes the captain, but is 0 without followers
        if (lineLength == Teams.myTeamInfo!.members.Count)
        {
            MultiDungeonSys.GetInstance().RequestExit();
        }
        else
        {
            Toast(allMustFollowText);
        }
    }
}

using Vantor.Game.WorldMap;
using Vantor.UI.SimplePlayerInfo;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Team;

/// <content>The part with the buttons for the members of the team.</content>
public sealed partial class TeamMgr
{
    private const int _makeCaptainText = 202009;
    private const int _removeMemberText = 202012;
    private const int _leaveTeamText = 202013;

    private static readonly Dictionary<TeamBtnType, int> btnTextIds = new()
    {
        [TeamBtnType.Application] = 202001,
        [TeamBtnType.Transfer] = 202007,
        [TeamBtnType.Kicking] = 202004,
        [TeamBtnType.Exit] = 202003,
        [TeamBtnType.Following] = 202002,
        [TeamBtnType.InviteFollow] = 202005,
        [TeamBtnType.UnFollowing] = 202006,
        [TeamBtnType.View] = 18,
        [TeamBtnType.More] = 92012,
    };

    /// <summary>The buttons that are offered when a member is clicked, by who clicks whom.</summary>
    private static readonly Dictionary<TeamClickType, TeamBtnType[]> btnDic = new()
    {
        [TeamClickType.CaptainClickSelf] = [TeamBtnType.Exit],
        [TeamClickType.CaptainClickMember] = [TeamBtnType.Transfer, TeamBtnType.Kicking, TeamBtnType.More],
        [TeamClickType.CaptainClickMember_UnFollowing] = [TeamBtnType.Transfer, TeamBtnType.Kicking, TeamBtnType.More],
        [TeamClickType.MemberClickSelf_UnFollowing] = [TeamBtnType.Following, TeamBtnType.Exit],
        [TeamClickType.MemberClickOther_UnFollowing] = [TeamBtnType.More],
        [TeamClickType.MemberClickSelf_Following] = [TeamBtnType.UnFollowing, TeamBtnType.Exit],
        [TeamClickType.MemberClickOther_Following] = [TeamBtnType.More],
    };

    private Dictionary<TeamBtnType, Action<SimpleMemberInfo>> clickActions => field ??= new()
    {
        [TeamBtnType.Application] = OnBtnApplicationClick,
        [TeamBtnType.Transfer] = OnBtnTransferClick,
        [TeamBtnType.Kicking] = OnBtnKickingClick,
        [TeamBtnType.Exit] = OnBtnExitClick,
        [TeamBtnType.Following] = OnBtnFollowingClick,
        [TeamBtnType.InviteFollow] = OnBtnInviteFollowingClick,
        [TeamBtnType.UnFollowing] = OnBtnUnFollowingClick,
        [TeamBtnType.View] = static _ => { }, // not used: this button opens the invitations, and TeamCorner handles its clicks
        [TeamBtnType.More] = OnBtnMoreClick,
    };

    /// <summary>The buttons for which the player no longer wants to be asked for confirmation.</summary>
    private readonly HashSet<TeamBtnType> _neverAsk = [];

    /// <summary>Returns the text id of a button's label.</summary>
    public static int GetLabel(TeamBtnType button) => btnTextIds[button];

    /// <summary>Returns the buttons that are offered when the player clicks a member.</summary>
    public static TeamBtnType[] GetButtons(ulong memberId) => btnDic[GetClickType(memberId)];

    private static TeamClickType GetClickType(ulong memberId)
    {
        var followsCaptain = Teams.IsTeamFollowState(memberId);
        var isCaptain = Teams.IsCaptain(_myUserID);
        var clicksSelf = memberId == _myUserID;
        return (isCaptain, clicksSelf) switch
        {
            (true, true) => TeamClickType.CaptainClickSelf,
            (true, false) => followsCaptain ? TeamClickType.CaptainClickMember : TeamClickType.CaptainClickMember_UnFollowing,
            (false, true) => followsCaptain ? TeamClickType.MemberClickSelf_Following : TeamClickType.MemberClickSelf_UnFollowing,
            _ => followsCaptain ? TeamClickType.MemberClickOther_Following : TeamClickType.MemberClickOther_UnFollowing,
        };
    }

    public void Click(TeamBtnType button, SimpleMemberInfo info) => clickActions[button](info);

    private static string NameOf(SimpleMemberInfo info) => $"<color=#ff7200>{Label.Escape(info.name)}</color>";

    private void OnBtnApplicationClick(SimpleMemberInfo info) => UIMgr.instance.OpenPanel<TeamApplicationListPanel>().Init(this);

    private void OnBtnTransferClick(SimpleMemberInfo info) => Ask(TeamBtnType.Transfer, Text(_makeCaptainText, NameOf(info)), () => Server.RequestTeamTransferCaptain(info.userId));

    private void OnBtnKickingClick(SimpleMemberInfo info) => Ask(TeamBtnType.Kicking, Text(_removeMemberText, NameOf(info)), () => Server.RequestTeamKickout(info.userId));

    private void OnBtnExitClick(SimpleMemberInfo info) => AskToLeaveTeam();

    private void OnBtnFollowingClick(SimpleMemberInfo info) => Follow(isInviteFollow: false);

    private void OnBtnInviteFollowingClick(SimpleMemberInfo info) => Server.RequestTeamSnakeCaptainSetMemberJoin(info.userId);

    private void OnBtnUnFollowingClick(SimpleMemberInfo info) => Server.RequestTeamSnakeExit();

    private void OnBtnMoreClick(SimpleMemberInfo info) => SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(info.userId, ModuleType.Common);

    private void AskToLeaveTeam() => Ask(TeamBtnType.Exit, Text(_leaveTeamText), Server.RequestTeamExit);

    /// <summary>Asks the player for confirmation, unless that is switched off for this button, and then runs the action.</summary>
    private void Ask(TeamBtnType button, string question, Action action)
    {
        if (_neverAsk.Contains(button))
        {
            action();
            return;
        }
        if (button == TeamBtnType.Exit)
        {
            MessagePanelMgr.GetInstance().ShowDoubleConfirmPanel(question, Answer, isShowToggle: true); // with two buttons
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(question, Answer, isShowToggle: true); // with one button
        }

        void Answer(ConfirmPanelResult answer, object? source, bool isToggleOn)
        {
            if (isToggleOn)
            {
                _neverAsk.Add(button);
            }
            if (answer == ConfirmPanelResult.OK)
            {
                action();
            }
        }
    }
}

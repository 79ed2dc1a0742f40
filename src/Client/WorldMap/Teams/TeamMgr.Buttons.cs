using Vantor.Game.WorldMap;
using Vantor.UI.SimplePlayerInfo;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Team;

/// <content>What the player can do with a member whom he touches.</content>
public sealed partial class TeamMgr
{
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

    private static readonly Dictionary<TeamClickType, TeamBtnType[]> btnDic = new()
    {
        [TeamClickType.CaptainClickSelf] = [TeamBtnType.Exit],
        [TeamClickType.CaptainClickMember] = [TeamBtnType.Transfer, TeamBtnType.Kicking, TeamBtnType.More],
        [TeamClickType.CaptainClickMember_UnFollowing] = [TeamBtnType.InviteFollow, TeamBtnType.Transfer, TeamBtnType.Kicking, TeamBtnType.More],
        [TeamClickType.MemberClickSelf_UnFollowing] = [TeamBtnType.Following, TeamBtnType.Exit],
        [TeamClickType.MemberClickOther_UnFollowing] = [TeamBtnType.More],
        [TeamClickType.MemberClickSelf_Following] = [TeamBtnType.UnFollowing, TeamBtnType.Exit],
        [TeamClickType.MemberClickOther_Following] = [TeamBtnType.More],
    };

    /// <summary>Questions that the player doesn't want to hear again.</summary>
    private readonly HashSet<TeamBtnType> _neverNotify = [];

    public static int GetLabel(TeamBtnType button) => btnTextIds[button];

    /// <summary>What is offered when the player touches a member.</summary>
    public static TeamBtnType[] GetButtons(ulong memberId) => btnDic[GetClickType(memberId)];

    private static TeamClickType GetClickType(ulong memberId)
    {
        var follows = Teams.IsTeamFollowState(memberId);
        return (Teams.IsCaptain(_myUserID), memberId == _myUserID) switch
        {
            (true, true) => TeamClickType.CaptainClickSelf,
            (true, false) => follows ? TeamClickType.CaptainClickMember : TeamClickType.CaptainClickMember_UnFollowing,
            (false, true) => follows ? TeamClickType.MemberClickSelf_Following : TeamClickType.MemberClickSelf_UnFollowing,
            _ => follows ? TeamClickType.MemberClickOther_Following : TeamClickType.MemberClickOther_UnFollowing,
        };
    }

    public void Click(TeamBtnType button, SimpleMemberInfo info)
    {
        const int transfer = 202009;
        const int kick = 202012;
        const int exit = 202013;
        var name = $"<color=#ff7200>{Label.Escape(info.name)}</color>";
        switch (button)
        {
            case TeamBtnType.Application:
                UIMgr.instance.OpenPanel<TeamApplicationListPanel>().Init(this);
                break;
            case TeamBtnType.Transfer:
                Ask(button, Text(transfer, name), () => Server.RequestTeamTransferCaptain(info.userId));
                break;
            case TeamBtnType.Kicking:
                Ask(button, Text(kick, name), () => Server.RequestTeamKickout(info.userId));
                break;
            case TeamBtnType.Exit:
                Ask(button, Text(exit), Server.RequestTeamExit);
                break;
            case TeamBtnType.Following:
                TeamSnakeJoinCheck(isInviteFollow: false);
                break;
            case TeamBtnType.InviteFollow:
                Server.RequestTeamSnakeCaptainSetMemberJoin(info.userId);
                break;
            case TeamBtnType.UnFollowing:
                Server.RequestTeamSnakeExit();
                break;
            case TeamBtnType.More:
                SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(info.userId, ModuleType.Common);
                break;
        }
    }

    private void Ask(TeamBtnType button, string question, Action act)
    {
        const int dontAsk = 682105;
        if (_neverNotify.Contains(button))
        {
            act();
            return;
        }
        if (button == TeamBtnType.Exit)
        {
            MessagePanelMgr.GetInstance().ShowDoubleConfirmPanel(question, Answer, isShowToggle: true, toggleText: Text(dontAsk));
        }
        else
        {
            MessagePanelMgr.GetInstance().ShowSingleConfirmPanel(question, Answer, isShowToggle: true, toggleText: Text(dontAsk));
        }

        void Answer(ConfirmPanelResult answer, object? source, bool isToggleOn)
        {
            if (isToggleOn)
            {
                _neverNotify.Add(button);
            }
            if (answer == ConfirmPanelResult.OK)
            {
                act();
            }
        }
    }
}

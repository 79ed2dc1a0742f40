using Vantor.Game.WorldMap;
using Vantor.UI.Team;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen with the player's team, and with the buttons for applications and invitations.</summary>
public sealed class TeamCorner : MainCorner
{
    private const int _invitations = 202017;

    private TeamMgr _mgr = null!;
    private TeamMemberItem[] _members = [];
    private TeamOperationBtn _applications = null!;
    private TeamOperationBtn _invitationsButton = null!;

    protected override void Created()
    {
        _mgr = new TeamMgr(this);
        _mgr.onTeamCreate += ShowTeam;
        _mgr.onTeamExit += ShowTeam;
        _mgr.onTeamListChanged += ShowTeam;
        _mgr.onInviterChanged += ShowWaiting;
        _mgr.onApplicationChanged += ShowWaiting;
        _members = [.. Enumerable.Range(1, TeamMgr.MaxMembers).Select(place => Controls.Get($"TeamMember{place}").AddComponent<TeamMemberItem>())];
        _applications = Controls.Get("Btn_TeamApplications").AddComponent<TeamOperationBtn>()
            .Init(TeamBtnType.Application, TeamMgr.GetLabel(TeamBtnType.Application), () => UIMgr.instance.OpenPanel<TeamApplicationListPanel>().Init(_mgr));
        _invitationsButton = Controls.Get("Btn_TeamInvitations").AddComponent<TeamOperationBtn>()
            .Init(TeamBtnType.View, _invitations, () => UIMgr.instance.OpenPanel<TeamInvitationListPanel>().Init(_mgr));
        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, ShowTeam);
        ShowTeam();
    }

    protected override void Frame() => _mgr.Update(Time.Delta);

    protected override void Destroyed() => _mgr.Free();

    /// <summary>Shows the members of the team. Hides the team while the player's buildings are shown, where it is of no use.</summary>
    private void ShowTeam()
    {
        var team = TeamController.singleton.myTeamInfo;
        Controls.Get("GO_Team").SetActive(team != null && SceneController.CurView != E_ViewStatus.HOME);
        for (var i = 0; i < _members.Length; i++)
        {
            _members[i].Init(i, team?.members.ElementAtOrDefault(i) ?? 0, OpenMenu);
        }
        ShowWaiting();
    }

    private void OpenMenu(TeamMemberItem member) => UIMgr.instance.OpenPanel<TeamMemberMenu>().Show(_mgr, member);

    /// <summary>Shows the number of applications and invitations. Only a captain can accept applications.</summary>
    private void ShowWaiting()
    {
        var isCaptain = TeamController.singleton.IsCaptain(PlayerSys.OwnId);
        _applications.RefreshNoticeNum(isCaptain ? _mgr.applicationDic?.Count ?? 0 : 0);
        _invitationsButton.RefreshNoticeNum(_mgr.inviterDic?.Count ?? 0);
    }
}

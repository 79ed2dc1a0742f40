using Vantor.Game.WorldMap;
using Vantor.UI.Team;

namespace Vantor.UI.Main;

/// <summary>The part of the main screen with the player's team, and with the buttons for applications and invitations.</summary>
public sealed class TeamCorner : MainCorner
{
    private const int _invitationsText = 202017;

    private TeamMgr _mgr = null!;
    private TeamMemberItem[] _members = [];
    private TeamOperationBtn _applicationsButton = null!;
    private TeamOperationBtn _invitationsButton = null!;

    protected override void Created()
    {
        _mgr = new TeamMgr(this);
        _mgr.onTeamCreate += ShowTeam;
        _mgr.onTeamExit += ShowTeam;
        _mgr.onTeamListChanged += ShowTeam;
        _mgr.onInviterChanged += ShowNoticeCounts;
        _mgr.onApplicationChanged += ShowNoticeCounts;
        _members = [.. Enumerable.Range(1, TeamMgr.MaxMembers).Select(number => Controls.Get($"TeamMember{number}").AddComponent<TeamMemberItem>())];
        _applicationsButton = Controls.Get("Btn_TeamApplications").AddComponent<TeamOperationBtn>()
            .Init(TeamBtnType.Application, TeamMgr.GetLabel(TeamBtnType.Application), () => UIMgr.instance.OpenPanel<TeamApplicationListPanel>().Init(_mgr));
        _invitationsButton = Controls.Get("Btn_TeamInvitations").AddComponent<TeamOperationBtn>()
            .Init(TeamBtnType.View, _invitationsText, () => UIMgr.instance.OpenPanel<TeamInvitationListPanel>().Init(_mgr));
        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, ShowTeam);
        ShowTeam();
    }

    protected override void Frame() => _mgr.Update(Time.Delta);

    protected override void Destroyed() => _mgr.Free();

    /// <summary>Shows the members of the team. Hides the team while the player is on their own island.</summary>
    private void ShowTeam()
    {
        var team = TeamController.singleton.myTeamInfo;
        Controls.Get("GO_Team").SetActive(team != null && SceneController.CurView != E_ViewStatus.HOME);
        for (var i = 0; i < _members.Length; i++)
        {
            _members[i].Init(i, team?.members.ElementAtOrDefault(i) ?? 0, OpenMenu);
        }
        ShowNoticeCounts();
    }

    private void OpenMenu(TeamMemberItem member) => UIMgr.instance.OpenPanel<TeamMemberMenu>().Show(_mgr, member);

    /// <summary>Shows the number of applications and invitations. Only a captain can accept applications.</summary>
    private void ShowNoticeCounts()
    {
        var isCaptain = TeamController.singleton.IsCaptain(PlayerSys.OwnId);
        _applicationsButton.RefreshNoticeNum(isCaptain ? _mgr.applicationDic?.Count ?? 0 : 0);
        _invitationsButton.RefreshNoticeNum(_mgr.inviterDic?.Count ?? 0);
    }
}

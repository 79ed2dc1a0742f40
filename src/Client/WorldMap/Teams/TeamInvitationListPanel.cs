using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Team;

/// <summary>The list of players who invite the player to their team.</summary>
public sealed class TeamInvitationListPanel : TeamHandleListPanel
{
    protected override int Title => 202017; // "Team invitations"

    protected override OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO>? GetUnansweredPlayers(TeamMgr mgr) => mgr.inviterDic;

    protected override TeamHandleListItem GetOrAddItem(SceneObject row) => row.GetOrAddComponent<TeamInvitationListItem>();

    protected override void OnBtnClearClick() => TeamSys.GetInstance().RefuseAllInvitations();
}

using MapMsg;

namespace Vantor.UI.Team;

/// <summary>The list of players who want to join the player's team.</summary>
public sealed class TeamApplicationListPanel : TeamHandleListPanel
{
    protected override int Title => 202001; // "Applications"

    protected override OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO>? GetUnansweredPlayers(TeamMgr mgr) => mgr.applicationDic;

    protected override TeamHandleListItem GetOrAddItem(SceneObject row) => row.GetOrAddComponent<TeamApplicationListItem>();

    protected override void OnBtnClearClick() => TeamMgr.instance?.TeamJoinDeal_Clear();
}

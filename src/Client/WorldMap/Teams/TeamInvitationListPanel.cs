using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Team;

/// <summary>Who invites the player to his team.</summary>
public sealed class TeamInvitationListPanel : TeamHandleListPanel
{
    protected override int Title => 202017;

    protected override OrderedDictionary<ulong, ST_MAP_PLAYER_SIMPLE_INFO> GetWaiting(TeamMgr mgr) => mgr.inviterDic;

    /// <summary>Whoever joins one team has no use for the others.</summary>
    protected override void Answer(ulong userId, bool isRefused)
    {
        TeamSys.GetInstance().RequestTeamInviteDeal(0, userId, isRefused);
        if (!isRefused)
        {
            Close();
        }
    }

    protected override void Clear() => TeamSys.GetInstance().RequestTeamInviteDeal(1);
}

using Vantor.Sys.WorldMap;

namespace Vantor.UI.Team;

/// <summary>A player who invites to his team.</summary>
public sealed class TeamInvitationListItem : TeamHandleListItem
{
    /// <summary>Whoever joins one team has no use for the others.</summary>
    protected override void Accept(ulong userId)
    {
        TeamSys.GetInstance().RequestTeamInviteDeal(0, userId);
        ClosePanel();
    }

    protected override void Refuse(ulong userId) => TeamSys.GetInstance().RequestTeamInviteDeal(0, userId, isRefuse: true);
}

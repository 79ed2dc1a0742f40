using Vantor.Sys.WorldMap;

namespace Vantor.UI.Team;

/// <summary>A row with another player's invitation to a team.</summary>
public sealed class TeamInvitationListItem : TeamHandleListItem
{
    /// <summary>Accepts the invitation. Closes the list, since a player can only be in one team.</summary>
    protected override void Accept(ulong userId)
    {
        TeamSys.GetInstance().AcceptInvitation(userId);
        ClosePanel();
    }

    protected override void Refuse(ulong userId) => TeamSys.GetInstance().RefuseInvitation(userId);
}

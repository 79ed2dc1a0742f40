namespace Vantor.UI.Team;

/// <summary>A row with a player who wants to join the team.</summary>
public sealed class TeamApplicationListItem : TeamHandleListItem
{
    protected override void Accept(ulong userId) => TeamMgr.instance?.TeamJoinDeal_Agreed(userId);

    protected override void Refuse(ulong userId) => TeamMgr.instance?.TeamJoinDeal_Refused(userId);
}

namespace Vantor.Sys.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TeamSys
{
    /// <param name="type">0 to answer one invitation, 1 to refuse all.</param>
    public void RequestTeamInviteDeal(int type, ulong userID, bool isRefuse)
    {
        if (type == _refuseAll)
        {
            RefuseAllInvitations();
        }
        else if (isRefuse)
        {
            RefuseInvitation(userID);
        }
        else
        {
            AcceptInvitation(userID);
        }
    }

    /// <param name="type">0 to answer one application, 1 to refuse all.</param>
    public void RequestTeamJoinDeal(int type, ulong userID, bool isRefuse)
    {
        if (type == _refuseAll)
        {
            RefuseAllApplications();
        }
        else if (isRefuse)
        {
            RefuseApplication(userID);
        }
        else
        {
            AcceptApplication(userID);
        }
    }
}

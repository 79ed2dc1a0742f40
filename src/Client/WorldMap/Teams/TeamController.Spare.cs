namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class TeamController
{
    public bool HasTeam(ulong userId, out ulong teamId)
    {
        var team = FindTeam(userId);
        teamId = team?.teamId ?? 0;
        return team != null;
    }
}

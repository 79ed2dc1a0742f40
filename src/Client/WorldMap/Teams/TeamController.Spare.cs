namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class TeamController
{
    public bool HasTeam(ulong userId, out ulong teamId)
    {
        var team = FindTeam(userId);
        teamId = team?.teamId ?? 0;
        return team != null;
    }
}

using GameUtils;
using MapMsg;

namespace Vantor.Game.WorldMap;

/// <summary>Who is in which team, and who sails behind which captain. So far nobody is in one.</summary>
public sealed class TeamController : Singleton<TeamController>
{
    private TeamController()
    {
    }

    public bool HasTeam(ulong userId) => false;

    public bool IsCaptain(ulong userId) => false;

    public bool IsTeammateToSelf(ulong userId) => false;

    /// <summary>Whether he sails behind somebody.</summary>
    public bool IsTeamFollowState(ulong userId) => GetSnakeTeamForwardId(userId) != 0;

    /// <summary>The one directly ahead of him; 0 for nobody.</summary>
    public ulong GetSnakeTeamForwardId(ulong userId) => 0;

    /// <summary>The captain of the line in which he sails; 0 for none.</summary>
    public ulong GetSnakeCaptainId(ulong userId) => 0;

    /// <summary>How many sail in the captain's line, with himself.</summary>
    public int GetTeamFollowCount(ulong captainId) => 0;

    public void JoinSnakeTeam(ulong captainId, ulong userId)
    {
    }

    public void ExitSnakeTeam(ulong captainId, ulong userId, MSG_MAP_TEAM_REASON reason)
    {
    }

    /// <summary>His home has come into sight.</summary>
    public void TryToAddUnitToTeam(ulong userId)
    {
    }

    public Vector3 GetTeamMemberPos(ulong userId) => default;

    public void SetTeamMemberPos(ulong userId, Vector3 point)
    {
    }
}

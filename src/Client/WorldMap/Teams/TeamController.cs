using GameUtils;
using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>The player's team and its members, as reported by the server.</summary>
public sealed partial class TeamController : Singleton<TeamController>
{
    /// <summary>The player's team by its id; empty if there is none.</summary>
    private readonly Dictionary<ulong, TeamInfo> mTeamInfos = [];

    /// <summary>The members of the player's team by player id.</summary>
    private readonly Dictionary<ulong, SimpleMemberInfo> mMemberInfosCache = [];

    private TeamController()
    {
    }

    /// <summary>Id of the player's team, or of the last one if the player has left it.</summary>
    public ulong myTeamId { get; set; }

    /// <summary>The player's team; null if there is none.</summary>
    public TeamInfo? myTeamInfo => GetTeamInfo(myTeamId);

    public TeamInfo? GetTeamInfo(ulong teamId) => mTeamInfos.GetValueOrDefault(teamId);

    public SimpleMemberInfo? GetSimpleMemberInfo(ulong userId) => mMemberInfosCache.GetValueOrDefault(userId);

    /// <summary>Creates a team. Returns false if it already exists.</summary>
    public bool CreateTeam(ulong teamId, SimpleMemberInfo captain)
    {
        if (!mTeamInfos.TryAdd(teamId, new TeamInfo(teamId, captain.userId)))
        {
            return false;
        }
        AddMemberInfo(captain);
        return true;
    }

    public void JoinTeam(ulong teamId, SimpleMemberInfo member)
    {
        if (GetTeamInfo(teamId) is { } team)
        {
            team.AddMember(member.userId);
            AddMemberInfo(member);
        }
    }

    /// <summary>Removes a player from a team, and from the line of islands that follow its captain. If the player was the captain, nobody follows any more.</summary>
    public void ExitTeam(ulong teamId, ulong userId, MSG_MAP_TEAM_REASON reason)
    {
        WorldMapSystem.LogWarning("ExitTeam 离开队伍: 队伍Id:{0} 队员:{1}", teamId, userId); // "leaves: team ..., member ..."
        if (GetTeamInfo(teamId) is not { } team)
        {
            return;
        }
        if (team.members.Contains(userId))
        {
            var captain = team.captain;
            team.members.Remove(userId);
            mMemberInfosCache.Remove(userId);
            if (captain == userId)
            {
                DissolveSnakeTeam(captain);
            }
            else
            {
                ExitSnakeTeam(captain, userId, reason);
            }
        }
        if (team.members.Count == 0 || userId == PlayerSys.OwnId)
        {
            mTeamInfos.Remove(teamId);
            team.members.ForEach(other => mMemberInfosCache.Remove(other)); // the server no longer reports where they are
        }
        foreach (var island in team.members.Append(userId).SelectMany(IslandsOf)) // a player can have an island on each map
        {
            island.RefreshView(); // the islands of teammates look different
        }
    }

    /// <summary>Makes a member captain. Nobody follows the old captain any more.</summary>
    public void TransferCaptain(ulong teamId, ulong newCaptainId)
    {
        WorldMapSystem.LogWarning("TransferCaptain 转让队长: 队伍Id:{0} 新队长:{1}", teamId, newCaptainId); // "team ..., new captain ..."
        if (GetTeamInfo(teamId) is { } team)
        {
            var oldCaptain = team.captain;
            team.TransferCaptain(newCaptainId);
            DissolveSnakeTeam(oldCaptain);
        }
    }

    /// <summary>Removes the player's team and all its members, and informs the screens.</summary>
    public void ClearAllTeamInfo(MSG_MAP_TEAM_REASON reason)
    {
        WorldMapSystem.LogWarning("ClearAllTeamInfo  reason:{0}", reason);
        foreach (var team in mTeamInfos.Values.ToArray())
        {
            foreach (var member in team.members.ToArray())
            {
                ExitTeam(team.teamId, member, reason);
                if (member == PlayerSys.OwnId)
                {
                    Post(SysMessageTypes.SMT_WorldMap_TeamExit);
                }
            }
        }
    }

    /// <summary>Whether a player has a team. Also false for members of other teams, since only the player's own team is known.</summary>
    public bool HasTeam(ulong userId) => FindTeam(userId) != null;

    /// <summary>Returns the id of the captain of a player's team; 0 for players who aren't in the player's own team.</summary>
    public ulong TryGetCaptainId(ulong userId) => FindTeam(userId)?.captain ?? 0;

    public bool IsCaptain(ulong userId) => TryGetCaptainId(userId) == userId && userId != 0;

    /// <summary>Whether two players are in the same team.</summary>
    public bool IsTeammateToOther(ulong userA, ulong userB) => FindTeam(userA)?.members.Contains(userB) == true;

    /// <summary>Whether this id belongs to a member of the player's team, including the player.</summary>
    public bool IsTeammateToSelf(ulong userId) => IsTeammateToOther(PlayerSys.OwnId, userId);

    /// <summary>Despite its name, only updates the position of a team's member.</summary>
    public void TryToAddUnitToTeam(ulong userId)
    {
        if (FindTeam(userId) != null && GetSimpleMemberInfo(userId) is { } member)
        {
            UpdatePosition(member);
        }
    }

    /// <summary>Returns the last known position of a team's member in the scene; zero if it is unknown.</summary>
    public Vector3 GetTeamMemberPos(ulong userId)
    {
        var position = GetSimpleMemberInfo(userId)?.c_pos ?? default;
        var main = MainMapSys.GetInstance();
        if (position == default && main.GetPlayerCacheMsg(userId) is { } record)
        {
            return record.ConvertToHomeData(main.map!).worldPos;
        }
        return position;
    }

    /// <summary>Stores the position of a team's member in the scene. Does nothing for players who aren't in the player's own team.</summary>
    public void SetTeamMemberPos(ulong userId, Vector3 point)
    {
        if (GetSimpleMemberInfo(userId) is { } member)
        {
            member.c_pos = point;
        }
    }

    private TeamInfo? FindTeam(ulong userId)
    {
        foreach (var team in mTeamInfos.Values)
        {
            if (team.members.Contains(userId))
            {
                return team;
            }
        }
        return null;
    }

    private void AddMemberInfo(SimpleMemberInfo member)
    {
        mMemberInfosCache.TryAdd(member.userId, member);
        UpdatePosition(mMemberInfosCache[member.userId]);
        // If the island isn't on the map yet, GetTeamMemberPos takes its position from the last message about the island.
        SetTeamMemberPos(member.userId, GetTeamMemberPos(member.userId));
    }

    private static void UpdatePosition(SimpleMemberInfo member)
    {
        foreach (var island in IslandsOf(member.userId))
        {
            member.c_pos = island.data.worldPos;
            island.RefreshView();
        }
    }

    /// <summary>Returns a player's island on each loaded map.</summary>
    private static IEnumerable<HomeLogic> IslandsOf(ulong userId) => FindIslands(userId, static _ => true);

    /// <summary>Returns a player's island on each loaded map whose system fulfils a condition.</summary>
    private static IEnumerable<HomeLogic> FindIslands(ulong userId, Predicate<IIslandReceiver> condition)
    {
        foreach (var system in MapSys.GetInstance().MapSystems.Values)
        {
            if (condition(system) && system.map is var map && map != null && map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, userId) is HomeLogic island)
            {
                yield return island;
            }
        }
    }
}

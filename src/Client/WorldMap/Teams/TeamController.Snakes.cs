using MapMsg;
using Vantor.Sys.WorldMap;

namespace Vantor.Game.WorldMap;

/// <content>Lines of homes: a captain, and behind him whoever follows, in the order in which they came.</content>
public sealed partial class TeamController
{
    /// <summary>By captain, who is the first in his line.</summary>
    private readonly Dictionary<ulong, List<ulong>> mSnakeInfosCache = [];

    /// <summary>Whether he sails behind somebody.</summary>
    public bool IsTeamFollowState(ulong userId) => GetSnakeTeamForwardId(userId) != 0;

    /// <summary>The one directly ahead of him; 0 for nobody.</summary>
    public ulong GetSnakeTeamForwardId(ulong userId)
    {
        foreach (var snake in mSnakeInfosCache.Values)
        {
            if (snake.IndexOf(userId) is > 0 and var place)
            {
                return snake[place - 1];
            }
        }
        return 0;
    }

    /// <summary>The captain of the line in which he sails; 0 for none.</summary>
    public ulong GetSnakeCaptainId(ulong userId) => FindSnake(userId)?[0] ?? 0;

    /// <summary>How many sail in the captain's line, with himself.</summary>
    public int GetTeamFollowCount(ulong captainId) => mSnakeInfosCache.GetValueOrDefault(captainId)?.Count ?? 0;

    public void JoinSnakeTeam(ulong captainId, ulong userId)
    {
        WorldMapSystem.LogWarning("JoinSnakeTeam 加入跟随: 队长Id:{0} 队员:{1}", captainId, userId);
        if (!mSnakeInfosCache.TryGetValue(captainId, out var snake))
        {
            mSnakeInfosCache[captainId] = snake = [captainId];
        }
        if (!snake.Contains(userId))
        {
            snake.Add(userId);
        }
        foreach (var home in HomesOf(userId))
        {
            home.SetFollowState();
            if (captainId == PlayerSys.OwnId)
            {
                home.layerLogic.AddToResidentRoleCache(EUnitType.Home, userId); // he may have followed already when his captain wasn't known
            }
        }
    }

    /// <summary>Whoever sailed behind him closes up.</summary>
    public void ExitSnakeTeam(ulong captainId, ulong userId, MSG_MAP_TEAM_REASON reason)
    {
        WorldMapSystem.LogWarning("ExitSnakeTeam 退出跟随: 队长Id:{0} 队员:{1}", captainId, userId);
        if (mSnakeInfosCache.GetValueOrDefault(captainId)?.Contains(userId) != true)
        {
            return;
        }
        foreach (var follower in DissolveSnakeTeam(captainId))
        {
            if (follower != userId && follower != captainId)
            {
                JoinSnakeTeam(captainId, follower);
            }
        }
    }

    /// <returns>Who was in the line.</returns>
    private List<ulong> DissolveSnakeTeam(ulong captainId)
    {
        if (!mSnakeInfosCache.Remove(captainId, out var snake))
        {
            return [];
        }
        foreach (var userId in snake)
        {
            foreach (var home in HomesOf(userId))
            {
                if (userId != captainId)
                {
                    home.ClearFollowInfo();
                }
            }
        }
        return snake;
    }

    private List<ulong>? FindSnake(ulong userId)
    {
        foreach (var snake in mSnakeInfosCache.Values)
        {
            if (snake.Contains(userId))
            {
                return snake;
            }
        }
        return null;
    }

    /// <summary>A player's home on each map that is loaded.</summary>
    private static IEnumerable<HomeLogic> HomesOf(ulong userId)
    {
        foreach (var system in MapSys.GetInstance().Kinds.Values)
        {
            if (system.map is var map && map != null && map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, userId) is HomeLogic home)
            {
                yield return home;
            }
        }
    }
}

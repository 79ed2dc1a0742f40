using MapMsg;

namespace Vantor.Game.WorldMap;

/// <content>The part about lines of islands (snakes): a captain and all who follow, in the order in which they joined.</content>
public sealed partial class TeamController
{
    /// <summary>The lines by the id of their captain, who is also the first in the line.</summary>
    private readonly Dictionary<ulong, List<ulong>> mSnakeInfosCache = [];

    /// <summary>Whether a player follows another one in a line.</summary>
    public bool IsTeamFollowState(ulong userId) => GetSnakeTeamForwardId(userId) != 0;

    /// <summary>Returns the id of the player directly ahead in the line; 0 for none.</summary>
    public ulong GetSnakeTeamForwardId(ulong userId)
    {
        foreach (var snake in mSnakeInfosCache.Values)
        {
            if (snake.IndexOf(userId) is > 0 and var index)
            {
                return snake[index - 1];
            }
        }
        return 0;
    }

    /// <summary>Returns the id of the captain of the line that a player is in; 0 for none.</summary>
    public ulong GetSnakeCaptainId(ulong userId) => FindSnake(userId)?[0] ?? 0;

    /// <summary>Returns the number of players in a captain's line, including the captain; 0 if there is no line.</summary>
    public int GetTeamFollowCount(ulong captainId) => mSnakeInfosCache.GetValueOrDefault(captainId)?.Count ?? 0;

    /// <summary>
    /// Adds a player to the end of a captain's line, and makes the player's island follow. Removes the player from any other line, because the client isn't
    /// told of each change in other teams.
    /// </summary>
    public void JoinSnakeTeam(ulong captainId, ulong userId)
    {
        WorldMapSystem.LogWarning("JoinSnakeTeam 加入跟随: 队长Id:{0} 队员:{1}", captainId, userId); // "follows: captain ..., member ..."
        DissolveSnakeTeam(userId); // a follower leads no line
        if (GetSnakeCaptainId(userId) is not 0 and var earlierCaptain && earlierCaptain != captainId)
        {
            ExitSnakeTeam(earlierCaptain, userId, MSG_MAP_TEAM_REASON.ETeamReasonNone);
        }
        if (!mSnakeInfosCache.TryGetValue(captainId, out var snake))
        {
            mSnakeInfosCache[captainId] = snake = [captainId];
        }
        if (!snake.Contains(userId))
        {
            snake.Add(userId);
        }
        foreach (var island in IslandsWithLines(userId))
        {
            island.SetFollowState();
            if (captainId == PlayerSys.OwnId)
            {
                island.layerLogic.AddToResidentRoleCache(EUnitType.Home, userId); // keeps the island loaded wherever the camera is
            }
        }
    }

    /// <summary>Removes a player from a captain's line. The players behind move up.</summary>
    /// <param name="reason">Not used.</param>
    public void ExitSnakeTeam(ulong captainId, ulong userId, MSG_MAP_TEAM_REASON reason)
    {
        WorldMapSystem.LogWarning("ExitSnakeTeam 退出跟随: 队长Id:{0} 队员:{1}", captainId, userId); // "no longer follows: captain ..., member ..."
        if (mSnakeInfosCache.GetValueOrDefault(captainId)?.Contains(userId) != true)
        {
            return;
        }
        foreach (var follower in DissolveSnakeTeam(captainId)) // forms the line again without the player
        {
            if (follower != userId && follower != captainId)
            {
                JoinSnakeTeam(captainId, follower);
            }
        }
    }

    /// <summary>Dissolves a captain's line. Returns the players who were in it, including the captain.</summary>
    private List<ulong> DissolveSnakeTeam(ulong captainId)
    {
        if (!mSnakeInfosCache.Remove(captainId, out var snake))
        {
            return [];
        }
        foreach (var userId in snake)
        {
            foreach (var island in IslandsWithLines(userId))
            {
                if (userId != captainId)
                {
                    island.ClearFollowInfo();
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

    /// <summary>Returns a player's island on each loaded map that has lines.</summary>
    private static IEnumerable<HomeLogic> IslandsWithLines(ulong userId) => FindIslands(userId, static system => system.HasLines);
}

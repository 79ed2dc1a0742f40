using System.Numerics;
using Vantor.Game.WorldMap;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>
/// The part of the world map for islands that sail in a line behind the island of their captain. A <c>CastleState</c> is the record of an island. The record of the
/// captain's island contains the islands that follow it, so clients get only this record.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>Returns the island of the captain behind whom a player sails, or null.</summary>
    public CastleState? FindFollowedIsland(ulong user)
    {
        foreach (var island in _islands.Values)
        {
            if (IndexOf(island, user) >= 0)
            {
                return island;
            }
        }
        return null;
    }

    /// <summary>Returns the island of the captain whom a player follows, or else the player's own. Null if the player has no island on the map.</summary>
    public CastleState? FindOwnOrCaptainsIsland(ulong user) => FindFollowedIsland(user) ?? Find(user);

    /// <summary>Adds an island to the end of a captain's line.</summary>
    public void Follow(ulong captain, ulong user)
    {
        LeaveLine(user);
        Halt(Find(user)!);
        var follower = Find(user)!.Info.Clone();
        Change(Find(captain)!, changed => changed.TeamSnakeList.Add(follower));
        var captainsIsland = Find(captain)!;
        if (captainsIsland.Status == EM_PLAYER_CASTLE_STATUS.ENone && _server.SimulatedPlayers.Find(captain) != null && !HasRoomForLine(captainsIsland))
        {
            SailNear(captainsIsland, SeaChart.CellOf(PositionOf(captainsIsland)));
        }
    }

    /// <summary>Removes a player's island from its line, and places the island at a free position nearby.</summary>
    public void LeaveLine(ulong user)
    {
        if (FindFollowedIsland(user) is not { } captainsIsland)
        {
            return;
        }
        var end = FindPositionInLine(captainsIsland, captainsIsland.TeamSnakeList.Count);
        // The other followers move up, so that only the last position in the line becomes free.
        JPSWorldPoint[] followers = [.. FindFollowers(user), .. PositionsInLine(captainsIsland).SkipLast(1)];
        var target = Chart.Paths.IsFree(end) ? end : PositionOf(captainsIsland);
        var isFree = IsFarEnoughFromIslands(target, user, followers);
        var position = FindFreePosition(target, user, gap: isFree ? 0 : 2, gapToNpcs: isFree ? 0 : 1, followers);
        Change(captainsIsland, changed => changed.TeamSnakeList.RemoveAt(IndexOf(changed, user)));
        Change(Find(user)!, changed =>
        {
            SetIdleAt(changed, position);
            changed.PathList.Clear();
            if (captainsIsland.PathList.Count > 1)
            {
                SetHeading(changed, SeaChart.SectionOf(captainsIsland, _server.Clock));
            }
        });
    }

    /// <summary>Removes all islands from a captain's line.</summary>
    public void DissolveLine(ulong captain)
    {
        while (Find(captain) is { TeamSnakeList: [.., var last] })
        {
            LeaveLine(last.BaseInfo.UserId);
        }
    }

    /// <summary>Whether a position is at least as far from all islands, except the player's own, as islands in a line are from each other.</summary>
    /// <param name="followers">The positions of islands in a line, which <see cref="Islands"/> doesn't contain.</param>
    private bool IsFarEnoughFromIslands(JPSWorldPoint position, ulong user, JPSWorldPoint[] followers)
    {
        const int minDistance = Sea.DistanceInLine - 2; // positions are rounded
        return Islands.Where(island => island.Info.BaseInfo.UserId != user).Select(static island => ToPosition(island.Info.StayPoint)).Concat(followers)
            .All(other => Vector2.Distance(new(position.x, position.y), new(other.x, other.y)) >= minDistance);
    }

    /// <summary>Whether the islands behind an idle captain's lie on open sea, and away from other islands.</summary>
    private bool HasRoomForLine(CastleState captainsIsland) =>
        PositionsInLine(captainsIsland).All(position =>
            Chart.Paths.IsFree(position) && IsFarEnoughFromIslands(position, captainsIsland.Info.BaseInfo.UserId, FindFollowers(captainsIsland.Info.BaseInfo.UserId)));

    /// <summary>Whether the islands behind a captain's will have room when it arrives.</summary>
    /// <param name="path">The path to the goal.</param>
    private bool HasRoomForLine(CastleState captainsIsland, JPSWorldPoint goal, ST_MAP_PATH_INFO[] path)
    {
        var arrived = captainsIsland.Clone();
        SetIdleAt(arrived, goal);
        if (path.Length > 1)
        {
            SetHeading(arrived, (path[^2], path[^1]));
        }
        return HasRoomForLine(arrived);
    }

    /// <summary>Returns the positions of all islands that follow a captain, except those in the line of a player's island.</summary>
    private JPSWorldPoint[] FindFollowers(ulong user) =>
        [.. _islands.Values.Where(island => island.Info.BaseInfo.UserId != user && IndexOf(island, user) < 0).SelectMany(PositionsInLine)];

    /// <summary>Returns where clients show the islands that follow a captain, from the first to the last one.</summary>
    private IEnumerable<JPSWorldPoint> PositionsInLine(CastleState captainsIsland) =>
        Enumerable.Range(1, captainsIsland.TeamSnakeList.Count).Select(index => FindPositionInLine(captainsIsland, index));

    /// <summary>Returns where clients show an island that follows a captain.</summary>
    /// <param name="index">Index in the line: 1 for the first island behind the captain's.</param>
    private JPSWorldPoint FindPositionInLine(CastleState captainsIsland, int index)
    {
        var way = SeaChart.HeadingOf(captainsIsland, _server.Clock) * Sea.DistanceInLine * index;
        var captain = PositionOf(captainsIsland);
        return new JPSWorldPoint(captain.x - (int)way.X, captain.y - (int)way.Y);
    }

    /// <summary>Returns the index of a player's island in a captain's line; -1 if the island isn't in this line.</summary>
    private static int IndexOf(CastleState captainsIsland, ulong user)
    {
        for (var i = 0; i < captainsIsland.TeamSnakeList.Count; i++)
        {
            if (captainsIsland.TeamSnakeList[i].BaseInfo.UserId == user)
            {
                return i;
            }
        }
        return -1;
    }
}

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
    }

    /// <summary>Removes a player's island from its line, and puts it on a free cell near the captain's island.</summary>
    public void LeaveLine(ulong user)
    {
        if (FindFollowedIsland(user) is not { } captainsIsland)
        {
            return;
        }
        // The search skips the first cell, where the captain's island is.
        var freeCell = FindFreeCell(SeaChart.CellOf(PositionOf(captainsIsland)), cell => IsCellFree(cell, user), first: 1);
        Change(captainsIsland, changed => changed.TeamSnakeList.RemoveAt(IndexOf(changed, user)));
        Change(Find(user)!, changed => SetIdleAt(changed, SeaChart.MiddleOf(freeCell)));
    }

    /// <summary>Removes all islands from a captain's line.</summary>
    public void DissolveLine(ulong captain)
    {
        while (Find(captain) is { TeamSnakeList: [var next, ..] })
        {
            LeaveLine(next.BaseInfo.UserId);
        }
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

using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <content>
/// Lines of homes: the record of a captain has those who sail behind him. As long as they do, nobody is told of them by themselves.
/// </content>
internal sealed partial class WorldMap
{
    /// <summary>The captain behind whom he sails, or null.</summary>
    public CastleState? FindLeader(ulong user)
    {
        foreach (var home in _homes.Values)
        {
            if (IndexOf(home, user) >= 0)
            {
                return home;
            }
        }
        return null;
    }

    /// <summary>The record with which clients hear where a home is: its own, or that of the captain behind whom it sails.</summary>
    public CastleState? FindShown(ulong user) => FindLeader(user) ?? Find(user);

    /// <summary>The last in the line is the newest.</summary>
    public void Follow(ulong captain, ulong user)
    {
        LeaveLine(user);
        Halt(Find(user)!);
        var follower = Find(user)!.Info.Clone();
        Change(Find(captain)!, changed => changed.TeamSnakeList.Add(follower));
    }

    /// <summary>He stays near the others.</summary>
    public void LeaveLine(ulong user)
    {
        if (FindLeader(user) is not { } captain)
        {
            return;
        }
        var place = FindRoom(SeaChart.CellOf(PlaceOf(captain)), cell => IsRoomAt(cell, user), first: 1, step: 1);
        Change(captain, changed => changed.TeamSnakeList.RemoveAt(IndexOf(changed, user)));
        Change(Find(user)!, changed => Stop(changed, SeaChart.MiddleOf(place)));
    }

    public void DissolveLine(ulong captain)
    {
        while (Find(captain) is { TeamSnakeList: [var next, ..] })
        {
            LeaveLine(next.BaseInfo.UserId);
        }
    }

    private static int IndexOf(CastleState captain, ulong user)
    {
        for (var i = 0; i < captain.TeamSnakeList.Count; i++)
        {
            if (captain.TeamSnakeList[i].BaseInfo.UserId == user)
            {
                return i;
            }
        }
        return -1;
    }
}

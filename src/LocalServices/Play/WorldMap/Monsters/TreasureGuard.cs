namespace Vantor.LocalServices;

/// <summary>A monster that appears where a player digs for a team's treasure. Only the owner's team can fight it.</summary>
/// <param name="leavesAt">When the guard leaves, in seconds of the server clock.</param>
internal sealed class TreasureGuard(ulong id, int npcId, (int X, int Y) cell, ulong owner, long leavesAt) : Monster(id, npcId)
{
    /// <summary>Id of the user to whom the treasure belongs.</summary>
    public ulong Owner => owner;

    public override int RespawnSeconds => int.MaxValue; // never

    public override (int X, int Y) Cell => cell;

    /// <summary>Does nothing, because <see cref="TreasureArea"/> tells the owner and the team about the guard.</summary>
    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message)
    {
    }

    public override IMessage DescribeState() => Describe();

    public MSG_MAP_MONSTER_TREASURE_INFO Describe() => new()
    {
        Id = Id,
        CfgId = NpcId,
        Point = new() { X = cell.X, Y = cell.Y },
        MonsterEndTm = leavesAt,
        UserId = (long)owner,
        AtkPlayerIdList = { Attackers },
    };
}

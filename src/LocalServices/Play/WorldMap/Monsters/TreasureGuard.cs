namespace Vantor.LocalServices;

/// <summary>
/// A monster that appears where a team's treasure is dug up, and holds the loot. Only the treasure's owner and the owner's team can fight it.
/// </summary>
internal sealed class TreasureGuard(ulong id, int npcId, (int X, int Y) cell, ulong owner, long leavesAt) : Monster(id, npcId)
{
    public ulong Owner => owner;

    public override int Rest => int.MaxValue;

    public override (int X, int Y) Cell => cell;

    /// <summary>Does nothing: the owner and the team are told about the guard separately, wherever they look.</summary>
    public override void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view)
    {
    }

    public override IMessage Tell() => Describe();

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

namespace Vantor.LocalServices;

/// <summary>A monster beside a lord. Lords are the strongest monsters, and become stronger when their guards are beaten.</summary>
internal sealed class Guard(ulong id, LordGuardMonsterInfo kind, Lord lord) : Monster(id, kind.Id)
{
    /// <summary>Id of the buff that clients show for the lord while this guard is beaten.</summary>
    public int Buff => kind.BuffId;

    public override int RespawnSeconds => 180;

    public override (int X, int Y) Cell => (lord.Position.X + kind.OffsetX, lord.Position.Y + kind.OffsetY);

    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message) => message.MonsterLordGuardList.Add(Describe());

    public override IMessage DescribeState() => new MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE { MonsterLordGuardList = { Describe() } };

    private ST_MAP_MONSTER_LORD_GUARD_FACADE Describe() => new()
    {
        Id = Id,
        CfgId = NpcId,
        Point = new() { X = Cell.X, Y = Cell.Y },
        LordId = lord.Id,
        LordPoint = lord.Position,
        AtkPlayerIdList = { Attackers },
    };
}

namespace Vantor.LocalServices;

/// <summary>A lord: a strong monster that many players can attack, until the lord is beaten or leaves.</summary>
internal sealed class Lord(ulong id, LordMonsterInfo kind, ST_MAP_POINT position) : Monster(id, kind.LordId)
{
    /// <summary>The lord's row in the table of lords.</summary>
    public LordMonsterInfo Kind => kind;

    /// <summary>The lord's cell.</summary>
    public ST_MAP_POINT Position => position;

    /// <summary>The monsters beside the lord. A beaten guard makes the lord stronger until the guard returns.</summary>
    public List<Guard> Guards { get; } = [];

    public long Health { get; set; } = kind.BossHp;

    /// <summary>When the lord leaves, in seconds of the server clock.</summary>
    public long LeavesAt { get; set; }

    /// <summary>Damage that players have done to the lord since the lord last appeared, by user id.</summary>
    public Dictionary<ulong, long> Damages { get; set; } = [];

    public override int RespawnSeconds => 600;

    public override (int X, int Y) Cell => (position.X, position.Y);

    /// <summary>Number of beaten guards. Each adds a level to the heroes of the lord's army.</summary>
    public override int ExtraHeroLevels => Guards.Count(static guard => !guard.IsOnMap);

    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message) => message.MonsterLordList.Add(Describe());

    public override IMessage DescribeState() => new MSG_PUSH_MAP_MONSTER_COMMON_FACADE_STATE { MonsterLord = Describe() };

    private ST_MAP_MONSTER_LORD_FACADE Describe() => new() { Id = Id, CfgId = NpcId, Point = position, AtkPlayerIdList = { Attackers } };
}

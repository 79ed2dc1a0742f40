namespace Vantor.LocalServices;

/// <summary>A monster in a guild's hunt. Clients get a <see cref="MSG_MAP_MONSTER_SIEGE"/> for it, as for the monsters of the siege.</summary>
internal sealed class HuntedMonster(ulong id, int npcId, (int X, int Y) cell) : Monster(id, npcId)
{
    public override int RespawnSeconds => 30;

    public override (int X, int Y) Cell => cell;

    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message) => message.MonsterSiegeList.Add(Describe());

    public override IMessage DescribeState() => Describe();

    private MSG_MAP_MONSTER_SIEGE Describe()
    {
        var position = SeaChart.MiddleOf(cell);
        return new() { Id = Id, CfgId = NpcId, Point = new() { X = position.x, Y = position.y } };
    }
}

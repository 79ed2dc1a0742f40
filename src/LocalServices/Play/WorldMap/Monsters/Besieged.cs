namespace Vantor.LocalServices;

/// <summary>A person whom monsters besiege. He loses health while they are there, and is well again when all have left.</summary>
internal sealed class Besieged(ulong id, int npcId, (int X, int Y) cell) : MapUnit(id, npcId)
{
    private const long _health = 3600;

    private readonly List<ulong> _attackers = [];
    private long _left = _health;

    /// <summary>When the health was last updated, in seconds of the clock.</summary>
    private long _since;

    public override (int X, int Y) Cell => cell;

    public void Attack(ulong monster, long now)
    {
        Note(now);
        _attackers.Add(monster);
    }

    public void Leave(ulong monster, long now)
    {
        Note(now);
        _attackers.Remove(monster);
        _left = _attackers.Count == 0 ? _health : _left;
    }

    public override void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view) => view.MonsterSiegeNpcList.Add(Describe());

    public override IMessage Tell() => Describe();

    /// <summary>Updates the health. Each attacking monster takes one point a second.</summary>
    private void Note(long now) => (_left, _since) = (Math.Max(0, _left - ((now - _since) * _attackers.Count)), now);

    private MSG_MAP_MONSTER_SIEGE_NPC Describe() => new()
    {
        Id = Id,
        CfgId = NpcId,
        Point = new() { X = cell.X, Y = cell.Y },
        Hp = _left,
        HpTm = _since,
        DeathTm = _attackers.Count == 0 ? 0 : _since + (_left / _attackers.Count),
        BeAtkMonsterIdList = { _attackers },
    };
}

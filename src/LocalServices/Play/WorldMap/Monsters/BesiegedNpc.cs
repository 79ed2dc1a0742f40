namespace Vantor.LocalServices;

/// <summary>An NPC of the world map whom monsters attack during a siege. The NPC stays on the map even with 0 health.</summary>
internal sealed class BesiegedNpc(ulong id, int npcId, (int X, int Y) cell) : MapNpc(id, npcId)
{
    /// <summary>Each monster takes one point of health a second, so a single one needs an hour to take all.</summary>
    private const long _fullHealth = 3600;

    /// <summary>Ids of the monsters that attack the NPC.</summary>
    private readonly List<ulong> _attackers = [];
    private long _health = _fullHealth;

    /// <summary>When the health was last updated, in seconds of the server clock.</summary>
    private long _lastUpdateTime;

    public override (int X, int Y) Cell => cell;

    /// <summary>Adds a monster that attacks the NPC from now on.</summary>
    /// <param name="now">The current time, in seconds of the server clock.</param>
    public void AddAttacker(ulong monsterId, long now)
    {
        UpdateHealth(now);
        _attackers.Add(monsterId);
    }

    /// <summary>Removes a monster that no longer attacks the NPC.</summary>
    /// <param name="now">The current time, in seconds of the server clock.</param>
    public void RemoveAttacker(ulong monsterId, long now)
    {
        UpdateHealth(now);
        _attackers.Remove(monsterId);
        _health = _attackers.Count == 0 ? _fullHealth : _health;
    }

    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message) => message.MonsterSiegeNpcList.Add(Describe());

    public override IMessage DescribeState() => Describe();

    /// <summary>Subtracts the health that the NPC has lost since the last update.</summary>
    private void UpdateHealth(long now) => (_health, _lastUpdateTime) = (Math.Max(0, _health - ((now - _lastUpdateTime) * _attackers.Count)), now);

    private MSG_MAP_MONSTER_SIEGE_NPC Describe() => new()
    {
        Id = Id,
        CfgId = NpcId,
        Point = new() { X = cell.X, Y = cell.Y },
        Hp = _health,
        HpTm = _lastUpdateTime,
        DeathTm = _attackers.Count == 0 ? 0 : _lastUpdateTime + (_health / _attackers.Count),
        BeAtkMonsterIdList = { _attackers },
    };
}

using Vantor.Game.WorldMap;
using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <summary>A monster of the siege. It appears at sea, moves to an NPC, and attacks this NPC.</summary>
/// <param name="npcId">The monster's own row in the table of NPCs.</param>
/// <param name="victim">The NPC whom the monster attacks.</param>
/// <param name="attackCell">The cell beside the NPC from which the monster attacks.</param>
internal sealed class SiegeMonster(ulong id, int npcId, BesiegedNpc victim, (int X, int Y) attackCell) : Monster(id, npcId)
{
    /// <summary>Distance that the monster moves in a second: half as far as an island.</summary>
    private const int _speed = Sea.CellsPerSecond * Sea.CellSize / 2;

    /// <summary>The path on which the monster is moving; empty while the monster stays where it is.</summary>
    private ST_MAP_PATH_INFO[] _path = [];

    /// <summary>When the monster started on its path, in milliseconds of the server clock.</summary>
    private long _startTime;

    /// <summary>When the monster reaches the end of its path, in milliseconds of the server clock.</summary>
    private long _arrivalTime;

    /// <summary>Where the monster was when it was last moved.</summary>
    private JPSWorldPoint _position;
    private bool _isAttacking;

    /// <summary>The cell beside the NPC from which the monster attacks.</summary>
    public (int X, int Y) AttackCell => attackCell;

    public override int RespawnSeconds => 90;

    /// <summary>The monster's cell when it was last moved.</summary>
    public override (int X, int Y) Cell => SeaChart.CellOf(_position);

    /// <summary>Lets the monster appear on a cell and start towards the NPC. If there is no path to the NPC, the monster doesn't appear.</summary>
    /// <param name="now">The current time, in milliseconds of the server clock.</param>
    public void Appear(SeaChart chart, (int X, int Y) cell, long now)
    {
        _position = SeaChart.MiddleOf(cell);
        if (StartMoving(chart, now))
        {
            ReturnsAt = 0; // the monster is on the map now
        }
    }

    /// <summary>Moves the monster on. While players attack the monster, it stops. When it arrives, it begins to attack the NPC.</summary>
    /// <param name="now">The current time, in milliseconds of the server clock.</param>
    public void Move(SeaChart chart, long now)
    {
        if (_path.Length > 0)
        {
            _position = SeaChart.PositionOn(_path, (double)(now - _startTime) / Math.Max(1, _arrivalTime - _startTime));
        }
        if (Attackers.Count > 0)
        {
            _path = [];
        }
        else if (_path.Length == 0 && !_isAttacking)
        {
            StartMoving(chart, now);
        }
        else if (_path.Length > 0 && now >= _arrivalTime)
        {
            _path = [];
            _isAttacking = true;
            victim.AddAttacker(Id, now / 1000);
        }
    }

    /// <summary>Ends the monster's attack on the NPC, because the monster was beaten or the siege is over.</summary>
    /// <param name="now">The current time, in milliseconds of the server clock.</param>
    public void StopAttacking(long now)
    {
        _path = [];
        if (_isAttacking)
        {
            _isAttacking = false;
            victim.RemoveAttacker(Id, now / 1000);
        }
    }

    public override void AddToMessage(MSG_RESP_MAP_VIEW_DETAIL_INFO message) => message.MonsterSiegeList.Add(Describe());

    public override IMessage DescribeState() => Describe();

    /// <summary>Starts to move the monster to its cell beside the NPC. Returns false if there is no path.</summary>
    private bool StartMoving(SeaChart chart, long now)
    {
        if (chart.Paths.Request_Path2(_position, SeaChart.MiddleOf(attackCell), out var path) != JpsPlus.Result.Success)
        {
            return false;
        }
        _path = SeaChart.ToSteps(path);
        _startTime = now;
        // The last Lenth is the length of the whole path, times 1000. Lenth divided by _speed is the time in milliseconds.
        _arrivalTime = now + (_path[^1].Lenth / _speed);
        return true;
    }

    private MSG_MAP_MONSTER_SIEGE Describe()
    {
        var monster = new MSG_MAP_MONSTER_SIEGE { Id = Id, CfgId = NpcId, AtkPlayerIdList = { Attackers }, AtkNpcId = _isAttacking ? victim.Id : 0 };
        if (_path.Length > 0)
        {
            monster.Status = EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove;
            monster.MarchStartTm = _startTime;
            monster.MarchEndTm = _arrivalTime;
            monster.PathList.Add(_path);
            return monster;
        }
        monster.Point = new() { X = _position.x, Y = _position.y };
        monster.Status = _isAttacking ? EM_MONSTER_SIEGE_STATUS.EMonsterSiegeAtk : EM_MONSTER_SIEGE_STATUS.EMonsterSiegeNone;
        if (Attackers.Count > 0)
        {
            monster.Status = EM_MONSTER_SIEGE_STATUS.EMonsterSiegeBeAtk;
        }
        return monster;
    }
}

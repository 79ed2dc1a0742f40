using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <summary>A monster of the siege. It comes from the open sea to a person, and besieges him until a player beats it.</summary>
/// <param name="berth">The cell beside the person where the monster stays.</param>
internal sealed class Besieger(ulong id, int npcId, Besieged victim, (int X, int Y) berth) : Monster(id, npcId)
{
    /// <summary>Speed in thousandths of a step per millisecond: half the speed of islands.</summary>
    private const int _speed = 148;

    private ST_MAP_PATH_INFO[] _path = [];

    /// <summary>Start of the monster's way, in milliseconds of the clock. <see cref="_end"/> is the time of its arrival.</summary>
    private long _start;
    private long _end;
    private JPSWorldPoint _place;
    private bool _isAttacking;

    public (int X, int Y) Berth => berth;

    public override int Rest => 90;

    /// <summary>The monster's cell when it was last moved.</summary>
    public override (int X, int Y) Cell => SeaChart.CellOf(_place);

    /// <summary>Lets the monster appear on a cell, and sends it on its way. Returns false if there is no way from there.</summary>
    public bool Come(SeaChart chart, (int X, int Y) cell, long now)
    {
        _place = SeaChart.MiddleOf(cell);
        ReturnsAt = March(chart, now) ? 0 : ReturnsAt;
        return IsThere;
    }

    /// <summary>Moves the monster on, unless players are attacking it. When it arrives, it begins to besiege the person.</summary>
    public void Move(SeaChart chart, long now)
    {
        if (_path.Length > 0)
        {
            _place = SeaChart.PlaceOn(_path, (double)(now - _start) / Math.Max(1, _end - _start));
        }
        if (Attackers.Count > 0)
        {
            _path = [];
        }
        else if (_path.Length == 0 && !_isAttacking)
        {
            March(chart, now);
        }
        else if (_path.Length > 0 && now >= _end)
        {
            _path = [];
            _isAttacking = true;
            victim.Attack(Id, now / 1000);
        }
    }

    /// <summary>Ends the monster's attack, because it is beaten or the siege is over.</summary>
    public void Go(long now)
    {
        _path = [];
        if (_isAttacking)
        {
            _isAttacking = false;
            victim.Leave(Id, now / 1000);
        }
    }

    public override void Show(MSG_RESP_MAP_VIEW_DETAIL_INFO view) => view.MonsterSiegeList.Add(Describe());

    public override IMessage Tell() => Describe();

    private bool March(SeaChart chart, long now)
    {
        if (chart.Ways.Request_Path2(_place, SeaChart.MiddleOf(berth), out var way) != JpsPlus.Result.Success)
        {
            return false;
        }
        _path = [.. way.ToArray().Select(static step => new ST_MAP_PATH_INFO { Point = new() { X = step.stWorldPoint.x, Y = step.stWorldPoint.y }, Lenth = step.lenth })];
        _start = now;
        _end = now + (_path[^1].Lenth / _speed);
        return true;
    }

    private MSG_MAP_MONSTER_SIEGE Describe()
    {
        var monster = new MSG_MAP_MONSTER_SIEGE { Id = Id, CfgId = NpcId, AtkPlayerIdList = { Attackers }, AtkNpcId = _isAttacking ? victim.Id : 0 };
        if (_path.Length > 0)
        {
            monster.Status = EM_MONSTER_SIEGE_STATUS.EMonsterSiegeMove;
            monster.MarchStartTm = _start;
            monster.MarchEndTm = _end;
            monster.PathList.Add(_path);
            return monster;
        }
        monster.Point = new() { X = _place.x, Y = _place.y };
        monster.Status = Attackers.Count > 0 ? EM_MONSTER_SIEGE_STATUS.EMonsterSiegeBeAtk : _isAttacking ? EM_MONSTER_SIEGE_STATUS.EMonsterSiegeAtk : EM_MONSTER_SIEGE_STATUS.EMonsterSiegeNone;
        return monster;
    }
}

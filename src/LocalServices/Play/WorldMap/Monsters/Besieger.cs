using Vantor.PathFinding;

namespace Vantor.LocalServices;

/// <summary>A monster of the siege. It comes from the open sea, and stays beside whom it besieges until somebody beats it.</summary>
/// <param name="berth">Its cell there.</param>
internal sealed class Besieger(ulong id, int npcId, Besieged victim, (int X, int Y) berth) : Monster(id, npcId)
{
    /// <summary>Thousandths of a step in a millisecond: half as fast as homes.</summary>
    private const int _speed = 148;

    private ST_MAP_PATH_INFO[] _path = [];

    /// <summary>Milliseconds of the clock, like the end.</summary>
    private long _start;
    private long _end;
    private JPSWorldPoint _place;
    private bool _isAttacking;

    public (int X, int Y) Berth => berth;

    public override int Rest => 90;

    /// <summary>Where it was when it was looked at last.</summary>
    public override (int X, int Y) Cell => SeaChart.CellOf(_place);

    /// <summary>It appears, and sets out.</summary>
    /// <returns>False if there is no way from there.</returns>
    public bool Come(SeaChart chart, (int X, int Y) cell, long now)
    {
        _place = SeaChart.MiddleOf(cell);
        ReturnsAt = March(chart, now) ? 0 : ReturnsAt;
        return IsThere;
    }

    /// <summary>It goes on, unless somebody keeps it busy.</summary>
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

    /// <summary>It is beaten, or the siege is over.</summary>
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

using BattleServerMsg;
using MapMsg;
using Vantor.Battle;
using Vantor.Net.Msg;
using Vantor.PathFinding;
using CastleState = MapMsg.MSG_PUSH_MAP_PLAYER_CASTLE_STATE;

namespace Vantor.LocalServices;

/// <summary>
/// The borderland: waters in which the player and some neighbours attack each other. Whoever is beaten goes, and another one comes, until
/// time is over.
/// </summary>
internal sealed class BorderlandArea : Area
{
    private const int _mapType = (1 << 16) | (int)EM_MAP_TYPE.EMapTypePvp;
    private const int _opponents = 4;
    private const int _secondsToMatch = 5;
    private const int _seconds = 600;

    /// <summary>The middle of the map is this cell both ways: the grid is turned. Everyone begins so near to it.</summary>
    private const int _middle = 100;
    private const int _ring = 6;

    private readonly GameServer _server;
    private readonly Lazy<JpsPlus> _ways;

    /// <summary>Who is there, the player too. Nobody while he isn't.</summary>
    private readonly Dictionary<ulong, CastleState> _homes = [];

    private bool _isMatching;
    private long _endsAt;
    private ulong _target;

    public BorderlandArea(Session session, GameServer server)
        : base(session)
    {
        _server = server;
        _ways = new Lazy<JpsPlus>(() => SeaChart.ReadWays(server.Tables, server.Log, "PVPMapObstacles"));
        On<MSG_REQUEST_PVP_MAP_MATCH>(Match);
        On<MSG_REQUEST_PVP_MAP_MATCH_CANCEL>(_ =>
        {
            _isMatching = false;
            Send(new MSG_RESP_PVP_MAP_MATCH_CANCEL());
        });
        On<MSG_REQUEST_MAP_PVP_EXIT>(_ => Close());
        session.Before<MSG_REQUEST_MAP_VIEW_DETAIL_INFO>(request => Instead(() => Send(new MSG_RESP_MAP_VIEW_DETAIL_INFO
        {
            MapType = _mapType,
            ViewPoint = request.ViewPoint,
            ViewWidth = 2 * _middle,
            ViewHeight = 2 * _middle,
            PlayerCastleList = { _homes.Values },
        })));
        session.Before<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE>(request => Instead(() => March(request)));
        session.Before<MSG_REQUEST_MAP_PLAYER_CASTLE_STAY>(_ => Instead(() => Put(Id, PlaceOf(_homes[Id]))));
        session.Before<MSG_REQUEST_MAP_JUMP>(_ => Instead(() => Send(new MSG_RESP_MAP_JUMP { RetCode = (int)MapRetCode.Msg_Error_Map_Point })));
        session.Before<MSG_REQUEST_MAP_SET_RET_ARG>(request => Instead(() => _homes[Id].ClientRetArg = request.ClientRetArg));
        session.Before<MSG_REQUEST_MAP_ATK_PLAYER>(request => Instead(() => Attack(request.TargetUserId)));
        session.Before<MSG_REQUEST_BATTLE_END>(request =>
        {
            if (request.EndType == BATTLE_RESULT_TYPE.EAtkWin)
            {
                Remove(_target);
            }
            _target = 0;
            return false;
        });
    }

    private ulong Id => Player.Role.UserId;

    private bool Instead(Action answer)
    {
        if (_homes.Count == 0)
        {
            return false;
        }
        answer();
        return true;
    }

    private void Match(MSG_REQUEST_PVP_MAP_MATCH request)
    {
        var result = _server.Teams.Of(Id) != null ? MapRetCode.Msg_Error_Map_PlayerInTeam : MapRetCode.Msg_Error_Map_None;
        Send(new MSG_RESP_PVP_MAP_MATCH { RetCode = (int)result, Type = request.Type, CurCnt = Random.Shared.Next(1, _opponents) });
        if (result == MapRetCode.Msg_Error_Map_None && !_isMatching)
        {
            _isMatching = true;
            Later(_secondsToMatch + Random.Shared.Next(_secondsToMatch), Open);
        }
    }

    private void Open()
    {
        if (!_isMatching)
        {
            return;
        }
        _isMatching = false;
        _endsAt = Clock.Seconds + _seconds;
        _homes[Id] = At(Id, FindRoom());
        for (var i = 0; i < _opponents; i++)
        {
            Come();
        }
        Send(new MSG_PUSH_MAP_PVP_INFO { RoomStartTm = Clock.Seconds, RoomEndTm = _endsAt });
        Send(_homes[Id]);
        Later(1, LetNeighboursAct);
    }

    private void Close()
    {
        _homes.Clear();
        Send(new MSG_RESP_MAP_PVP_EXIT());
    }

    private void March(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE request)
    {
        var target = request.TargetPoint ?? new();
        var result = Sail(Id, new JPSWorldPoint(target.X, target.Y), request.ClientRetArg, request.MoveSeqId);
        Send(new MSG_RESP_MAP_PLAYER_CASTLE_MOVE { RetCode = (int)result, MoveSeqId = request.MoveSeqId });
        if (result != MapRetCode.Msg_Error_Map_None)
        {
            _homes[Id].MoveSeqId = request.MoveSeqId;
        }
        Send(_homes[Id]);
    }

    /// <summary>Whoever is in a fight already can't be attacked.</summary>
    private void Attack(ulong user)
    {
        if (_homes.GetValueOrDefault(user) is not { Status: <= EM_PLAYER_CASTLE_STATUS.EMove })
        {
            Send(new MSG_RESP_MAP_ATK_PLAYER { RetCode = (int)MapRetCode.Msg_Error_Map_TargetPlayerCastleStatueNotNone });
            return;
        }
        _target = user;
        Battles.Attack(E_CombatType.PVP, user);
    }

    private void LetNeighboursAct()
    {
        const int pause = 4;
        if (_homes.Count == 0)
        {
            return;
        }
        Later(pause, LetNeighboursAct);
        Arrive();
        if (Clock.Seconds >= _endsAt && _target == 0)
        {
            Close();
            return;
        }
        var idle = _homes.Values.Where(home => home.Status == EM_PLAYER_CASTLE_STATUS.ENone && IdOf(home) != Id && IdOf(home) != _target).Select(IdOf).ToArray();
        Random.Shared.Shuffle(idle);
        if (_homes.Count <= _opponents)
        {
            Come();
        }
        else if (idle is [var attacker, var victim, ..] && Random.Shared.Next(4) == 0)
        {
            Fight(attacker, victim);
        }
        else if (idle is [var sailor, ..])
        {
            Sail(sailor, SeaChart.MiddleOf(FindRoom()), argument: 0, sequence: 0);
            Send(_homes[sailor]);
        }
    }

    /// <summary>Two neighbours fight. The weaker one goes.</summary>
    private void Fight(ulong attacker, ulong victim)
    {
        const int seconds = 10;
        Set(attacker, EM_PLAYER_CASTLE_STATUS.EAtkPlayer, victim);
        Set(victim, EM_PLAYER_CASTLE_STATUS.EBeAtk, attacker);
        Later(seconds, () =>
        {
            if (_homes.ContainsKey(attacker) && _homes.ContainsKey(victim))
            {
                var hasWon = _server.Find(attacker)!.Power.Power >= _server.Find(victim)!.Power.Power;
                Put(hasWon ? attacker : victim, PlaceOf(_homes[hasWon ? attacker : victim]));
                Remove(hasWon ? victim : attacker);
            }
        });
    }

    private void Set(ulong user, EM_PLAYER_CASTLE_STATUS status, ulong enemy)
    {
        var home = _homes[user] = _homes[user].Clone();
        (home.Status, home.StatusValue) = (status, enemy);
        if (status == EM_PLAYER_CASTLE_STATUS.EBeAtk)
        {
            home.BeAtkPlayerList.Add(enemy);
        }
        Send(home);
    }

    /// <summary>Somebody who isn't there yet appears.</summary>
    private void Come()
    {
        var newcomers = _server.Neighbours.All.Select(static neighbour => neighbour.Role.UserId).Where(user => !_homes.ContainsKey(user)).ToArray();
        if (newcomers.Length > 0)
        {
            var user = newcomers[Random.Shared.Next(newcomers.Length)];
            Send(_homes[user] = At(user, FindRoom()));
        }
    }

    private void Remove(ulong user)
    {
        if (_homes.Remove(user, out var home))
        {
            var gone = new CastleState { Info = home.Info.Clone(), MapType = _mapType };
            gone.Info.StayPoint = new() { X = -1, Y = -1 };
            Send(gone);
        }
    }

    private MapRetCode Sail(ulong user, JPSWorldPoint target, int argument, int sequence)
    {
        const int speed = 297; // as everywhere
        if (_ways.Value.Request_Path2(PlaceOf(_homes[user]), target, out var way) != JpsPlus.Result.Success)
        {
            return MapRetCode.Msg_Error_Map_Path;
        }
        var home = At(user, target);
        home.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        home.PathList.Add(way.ToArray().Select(static step => new ST_MAP_PATH_INFO { Point = new() { X = step.stWorldPoint.x, Y = step.stWorldPoint.y }, Lenth = step.lenth }));
        home.MarchStartTm = Clock.Milliseconds;
        home.MarchEndTm = home.MarchStartTm + (home.PathList[^1].Lenth / speed);
        (home.ClientRetArg, home.MoveSeqId) = (argument, sequence);
        _homes[user] = home;
        if (user == Id)
        {
            Later((home.MarchEndTm - home.MarchStartTm) / 1000.0, Arrive);
        }
        return MapRetCode.Msg_Error_Map_None;
    }

    /// <summary>Marches whose time is over end.</summary>
    private void Arrive()
    {
        foreach (var home in _homes.Values.Where(home => home.Status == EM_PLAYER_CASTLE_STATUS.EMove && home.MarchEndTm <= Clock.Milliseconds).ToArray())
        {
            var there = At(IdOf(home), PlaceOf(home));
            (there.ClientRetArg, there.MoveSeqId) = (home.ClientRetArg, home.MoveSeqId);
            Send(_homes[IdOf(home)] = there);
        }
    }

    private void Put(ulong user, JPSWorldPoint place) => Send(_homes[user] = At(user, place));

    private JPSWorldPoint PlaceOf(CastleState home) => home.Status == EM_PLAYER_CASTLE_STATUS.EMove
        ? SeaChart.PlaceOn(home.PathList, (double)(Clock.Milliseconds - home.MarchStartTm) / Math.Max(1, home.MarchEndTm - home.MarchStartTm))
        : new JPSWorldPoint(home.Info.StayPoint.X, home.Info.StayPoint.Y);

    private CastleState At(ulong user, (int X, int Y) cell) => At(user, SeaChart.MiddleOf(cell));

    private CastleState At(ulong user, JPSWorldPoint place)
    {
        var info = _server.Map.Find(user)!.Info.Clone();
        info.StayPoint = new() { X = place.x, Y = place.y };
        info.InvincibleEndTm = 0;
        return new CastleState { Info = info, MapType = _mapType };
    }

    /// <summary>A cell with nobody beside it.</summary>
    private (int X, int Y) FindRoom()
    {
        const int enough = 500;
        for (var tries = 0; ; tries++)
        {
            var (x, y) = (_middle + Random.Shared.Next(-_ring, _ring + 1), _middle + Random.Shared.Next(-_ring, _ring + 1));
            if (tries > enough || _ways.Value.IsFree(SeaChart.MiddleOf((x, y))) && _homes.Values.All(home => SeaChart.CellOf(PlaceOf(home)) is var other && (Math.Abs(other.X - x) > 1 || Math.Abs(other.Y - y) > 1)))
            {
                return (x, y);
            }
        }
    }

    private static ulong IdOf(CastleState home) => home.Info.BaseInfo.UserId;
}

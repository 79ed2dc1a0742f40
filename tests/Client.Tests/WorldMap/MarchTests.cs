using MapMsg;
using Vantor.Render;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests how the islands of the player and of others sail on the world map.</summary>
public sealed class MarchTests : IDisposable
{
    /// <summary>The way to a visible place, which the island reaches within 3 seconds.</summary>
    private static readonly Vector3 _shortWay = new(400, 0, -150);

    /// <summary>The way to a place outside the screen.</summary>
    private static readonly Vector3 _longWay = new(-2500, 0, 1500);

    /// <summary>How long the island sails along <see cref="_longWay"/>.</summary>
    private static readonly TimeSpan _marchTime = TimeSpan.FromSeconds(10);

    /// <summary>The purpose of a march: to sail to a point.</summary>
    private const int _toPoint = (int)EPathSource.ToTarget;

    private readonly TestGame _game = TestGame.Playing();
    private readonly List<MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE> _requests = [];
    private int _arrivals;

    public MarchTests()
    {
        Listen();
        EnterMap();
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    private static HomeLogic OwnIsland => (HomeLogic)Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;

    private static Vector3 Position => OwnIsland.data.worldPos;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Tap_on_the_water_sends_the_island_there()
    {
        var (start, target) = (Position, Position + _shortWay);
        _game.Touch(target);
        _game.Pass(0.7);
        Assert.Equal(EUnitState.Move, OwnIsland.data.state);
        AssertBetween(start, target);

        _game.Pass(2);
        Assert.Equal((EUnitState.Idle, 1, 1), (OwnIsland.data.state, _arrivals, _requests.Count));
        AssertNear(target, Position);

        LeaveMap();
        EnterMap();
        AssertNear(target, Position);
        Assert.Equal(1, _arrivals);
    }

    [Fact]
    public void March_effects_are_hidden_while_the_map_is_not_shown()
    {
        const int destinationMark = 227; // id of the effect
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(Position + _longWay), _toPoint);
        _game.Pass(0.5);
        Assert.True(IsMarked());
        LeaveMap();
        Assert.Equal((EUnitState.Move, false), (OwnIsland.data.state, IsMarked()));
        EnterMap();
        Assert.True(IsMarked());

        static bool IsMarked() => GameEffectMgr.Instance.Playing.Any(static effect => effect.effectId == destinationMark);
    }

    [Theory]
    [InlineData("the servers stop for a moment")]
    [InlineData("the game loads again without a restart")]
    [InlineData("the game is restarted")]
    public void Island_arrives_once_despite_interruptions(string interruption)
    {
        var (start, startTime) = (Position, _game.Clock.GetUtcNow());
        var target = Map.GetServerWorldPosByClientWorldPos(start + _longWay);
        Map.RequestMoveToTargetPos(target, _toPoint);
        _game.Pass(2);
        switch (interruption)
        {
            case "the servers stop for a moment":
                _game.StopServer();
                _game.Until(() => _game.IsShown("ConfirmPanel(Clone)"));
                _game.StartServer();
                _game.Press("Btn_Ok");
                break;
            case "the game loads again without a restart":
                Sys.SysMgr.GetInstance().Reload(ForceReload: true);
                break;
            default:
                _game.Restart();
                break;
        }
        _game.Until(() => _game.IsShown("LoginLoader(Clone)"));
        _game.Until(() => _game.IsShown("Canvas_Main(Clone)") && !_game.IsShown("LoginLoader(Clone)"));
        Listen();
        EnterMap();
        Assert.Equal(EUnitState.Move, OwnIsland.data.state);
        var partOfMarch = (float)((_game.Clock.GetUtcNow() - startTime) / _marchTime);
        AssertNear(start + (_longWay * partOfMarch), Position, 40);

        _game.Pass(12);
        Assert.Equal((EUnitState.Idle, 1, 1), (OwnIsland.data.state, _arrivals, _requests.Count));
        Assert.Equal(target, Map.GetServerWorldPosByClientWorldPos(Position));
    }

    [Fact]
    public void New_destination_replaces_the_old_one_despite_outdated_messages()
    {
        var (oldTarget, target) = (Position + _shortWay, Position - _shortWay);
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(oldTarget), _toPoint);
        _game.Pass(0.6);
        _game.WaitsForServers = false;
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(target), _toPoint);
        var answer = CreateFirstMarch(oldTarget);
        MainMapSys.GetInstance().OnReceiveCastleMsg(answer);
        Assert.Equal(2, OwnIsland.moveState.pathSeqId);
        answer.Status = EM_PLAYER_CASTLE_STATUS.ENone;
        MainMapSys.GetInstance().OnReceiveCastleMsg(answer);
        _game.WaitsForServers = true;
        _game.Pass(3);
        Assert.Equal((EUnitState.Idle, 1), (OwnIsland.data.state, _arrivals));
        AssertNear(target, Position);
    }

    [Fact]
    public void Island_returns_to_its_earlier_march_if_the_server_refuses_another_one()
    {
        var oldTarget = Position + _shortWay;
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(oldTarget), _toPoint);
        _game.Pass(0.6);
        Map.RequestMoveToTargetPos(Map.GetServerWorldPosByClientWorldPos(Position - _shortWay), _toPoint);
        _game.Pass(0.3);
        MainMapSys.GetInstance().OnReceiveCastleMsg(CreateFirstMarch(oldTarget)); // as after a refusal, because the server has answered the second request
        Assert.Equal(1, OwnIsland.moveState.pathSeqId);
    }

    [Fact]
    public void Other_islands_sail_and_are_removed_when_far_away()
    {
        const ulong id = 77;
        var (start, target) = (Position + new Vector3(200, 0, 0), Position + new Vector3(200, 0, 450));
        var record = CreateIslandRecord(id, start, marchNumber: 0);
        Receive(record);
        AssertNear(start, Other()!.data.worldPos);

        record.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        (record.MarchStartTm, record.MarchEndTm) = (Now(), Now() + 1500);
        record.PathList.Add(new[] { start, target }.Select(position => new ST_MAP_PATH_INFO { Point = PointOf(position) }));
        Receive(record);
        _game.Pass(0.65);
        AssertNear((start + target) / 2, Other()!.data.worldPos, 30);
        _game.Pass(1);
        Assert.Equal(EUnitState.Idle, Other()!.data.state);
        AssertNear(target, Other()!.data.worldPos);

        Receive(record); // a repeated message must not keep the island on the map
        // The server says that both islands are out of view. The player's own island stays.
        _game.Server!.Game.Send(new MSG_PUSH_MAP_RM_CACHE { PlayerCastleMoveIdList = { id, PlayerSys.GetInstance().GetUserId() } });
        _game.Pass(0.1);
        Assert.Null(Other());
        Assert.NotNull(OwnIsland);

        HomeLogic? Other() => Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, id) as HomeLogic;
        static long Now() => (long)Sys.SysMgr.GetInstance().ServerTime_Millisecond;
    }

    [Fact]
    public void Island_that_reappears_has_only_one_wake()
    {
        const ulong id = 77;
        const int wake = 3102; // id of the effect
        var record = CreateIslandRecord(id, Position + new Vector3(-200, 0, 0), marchNumber: 0);
        record.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        var now = (long)Sys.SysMgr.GetInstance().ServerTime_Millisecond;
        (record.MarchStartTm, record.MarchEndTm) = (now, now + 9000);
        record.PathList.Add(new[] { -200, -1200 }.Select(offset => new ST_MAP_PATH_INFO { Point = PointOf(Position + new Vector3(offset, 0, 0)) }));
        Receive(record);
        _game.Until(static () => Wakes() == 1, "the wake");
        _game.Server!.Game.Send(new MSG_PUSH_MAP_RM_CACHE { PlayerCastleMoveIdList = { id } }); // removes the island
        Receive(record);
        _game.Pass(0.5);
        Assert.Equal(1, Wakes());

        static int Wakes() => GameEffectMgr.Instance.Playing.Count(static effect => effect.effectId == wake);
    }

    /// <summary>Creates the server's record of an island that isn't moving.</summary>
    /// <param name="marchNumber">Number of the player's march that the record answers, from 1; 0 for the islands of others.</param>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE CreateIslandRecord(ulong id, Vector3 position, int marchNumber) => new()
    {
        MapType = (1 << 16) | (int)EM_MAP_TYPE.EMapTypeMain, // the main map of the first server
        MoveSeqId = marchNumber,
        Info = new() { BaseInfo = new() { UserId = id }, StayPoint = PointOf(position) },
    };

    /// <summary>Creates the server's record of the player's island on its first march.</summary>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE CreateFirstMarch(Vector3 target)
    {
        var record = CreateIslandRecord(PlayerSys.GetInstance().GetUserId(), Position, marchNumber: 1);
        record.Status = EM_PLAYER_CASTLE_STATUS.EMove;
        record.PathList.Add(new[] { Position, target }.Select(static position => new ST_MAP_PATH_INFO { Point = PointOf(position) }));
        return record;
    }

    private static ST_WORLD_POINT PointOf(Vector3 position)
    {
        var (x, y) = Map.GetServerWorldPosByClientWorldPos(position);
        return new ST_WORLD_POINT { X = x, Y = y };
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float tolerance = 12) =>
        Assert.True(Vector3.Distance(expected, actual) < tolerance, $"{actual}, not {expected}");

    /// <summary>Checks that the player's island is on the straight way between two points, and has reached neither.</summary>
    private static void AssertBetween(Vector3 start, Vector3 end)
    {
        var part = Vector3.Dot(Position - start, end - start) / (end - start).LengthSquared();
        Assert.InRange(part, 0.1f, 0.95f);
        AssertNear(Vector3.Lerp(start, end, part), Position);
    }

    private void Receive(MSG_PUSH_MAP_PLAYER_CASTLE_STATE record)
    {
        _game.Server!.Game.Send(record);
        _game.Pass(0.1);
    }

    /// <summary>Counts the island's arrivals, and collects the marches that the client requests. Needed again after a restart.</summary>
    private void Listen()
    {
        _arrivals = 0;
        _game.Server!.Game.Received += (type, payload) =>
        {
            if (type == MsgTypes._MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE)
            {
                _requests.Add(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE.Parser.ParseFrom(payload));
            }
        };
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_WorldMap_MoveArrived, (_, _, _) => ++_arrivals > 0); // "> 0" because a handler must return a bool
    }

    private void EnterMap()
    {
        Assert.True(SceneController.singleton.EnterWorldMap());
        _game.Until(() => Map.isEnter);
        _game.Pass(0.5);
    }

    private void LeaveMap()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(1);
    }
}

using MapMsg;
using Vantor.Sys.WorldMap.Data;
using Vantor.Tests.UI;
using static MapMsg.EM_PLAYER_CASTLE_STATUS;

namespace Vantor.Tests.WorldMap;

/// <summary>
/// Tests how players' islands react to messages of the server. A march is the movement of an island along a path. The world map exists but isn't
/// shown.
/// </summary>
public sealed class MapIslandTests : IDisposable
{
    /// <summary>The player's id, which is 0 without a login.</summary>
    private const ulong _own = 0;

    /// <summary>The id of another player.</summary>
    private const ulong _other = 5;

    /// <summary>Distance between two islands that sail one behind the other.</summary>
    private const float _followDistance = 170;

    /// <summary>Where the islands are at first, in the server's coordinates.</summary>
    private static readonly Vector2Int _start = new(2000, 3000);

    private readonly Stage _stage = new();
    private int _arrivals;

    public MapIslandTests()
    {
        Stage.LoadTables();
        new SceneObject("System").AddComponent<SysMgr>();
        var data = new WorldMapData();
        data.Init(cellSize: 140, width: 40, height: 40);
        MainMapSys.GetInstance().Init(data);
        SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_WorldMap_MoveArrived, (_, _) => _arrivals++);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData(500, 250, 1)]
    [InlineData(501, 501, 0)] // too far: the island appears there at once, which doesn't count as an arrival
    public void Island_sails_to_near_positions_and_appears_at_far_ones(int distance, int distanceAfterHalfTheTime, int arrivals)
    {
        Receive(Record(_other, _start));
        var island = Receive(Record(_other, _start + (distance, 0)))!;
        _stage.Pass(1.25);
        AssertAt(_start + (distanceAfterHalfTheTime, 0), island, 10);
        _stage.Pass(1.4);
        AssertAt(_start + (distance, 0), island);
        Assert.Equal(EUnitState.Idle, island.data.state);
        Assert.Equal(arrivals, _arrivals);
    }

    [Theory]
    [InlineData(10, 20, 1000, 0)] // half of the time has passed, so the island is in the middle of its path
    [InlineData(1, 20, 0, 0)] // in the first 1.5 seconds, the island appears at the start of its path
    [InlineData(21, 20, 1000, 1000)] // the march is over
    public void Island_appears_at_the_current_point_of_its_march(int elapsed, int duration, int x, int y)
    {
        var island = Receive(March(_other, elapsed, duration, _start, _start + (1000, 0), _start + (1000, 1000)))!;
        _stage.Pass(0.05);
        AssertAt(_start + (x, y), island, 12);
    }

    [Fact]
    public void Own_island_ignores_repeated_messages_about_its_march()
    {
        var march = March(_own, 5, 10, _start, _start + (1000, 0));
        march.MoveSeqId = 3;
        var island = Receive(march)!;
        var path = island.moveState.movePathInfo;
        Receive(march);
        Assert.Same(path, island.moveState.movePathInfo);

        march.MoveSeqId = 4; // another march
        Receive(march);
        Assert.NotSame(path, island.moveState.movePathInfo);

        // The server puts the island elsewhere. The march ends, and counts as an arrival.
        Receive(Record(_own, _start + (0, 2000)));
        _stage.Pass(0.1);
        Assert.Equal((EUnitState.Idle, 1), (island.data.state, _arrivals));
    }

    [Fact]
    public void March_with_a_single_point_is_ignored()
    {
        var record = March(_other, 0, 1, _start);
        record.Info.StayPoint = new ST_WORLD_POINT { X = 2100, Y = 3000 };
        var island = Receive(record)!;
        AssertAt(_start, island); // StayPoint doesn't count during a march
        island.BeginMoveFollowPath(new PathData { points = [_start] });
        _stage.Pass(0.5);
        Assert.Equal((EUnitState.Idle, 0), (island.data.state, _arrivals));
    }

    [Fact]
    public void Island_sails_to_its_battle_before_fighting()
    {
        const ulong monster = 9;
        Receive(Record(_other, _start));
        var record = Record(_other, _start + (100, 0));
        (record.Status, record.StatusValue) = (EAtkMonster, monster);
        var island = Receive(record)!;
        Assert.Equal(EUnitState.Move, island.data.state);
        _stage.Pass(0.7);
        Assert.Equal(EUnitState.Attack, island.data.state);
        Assert.Equal([monster], island.data.attackTargets);
    }

    [Fact]
    public void Jump_is_not_interrupted_by_repeated_messages()
    {
        const int skyGate = 801; // the NPC to whom the island jumps
        var jumps = 0;
        SysMessageMgr.GetInstance().Listen(SysMessageTypes.SMT_WorldMap_TransferArrived, (_, _) => jumps++);
        Receive(Record(_own, _start));
        var record = Record(_own, _start + (0, 2000));
        record.ClientRetArg = new PathData.ArrivedAttachment(EPathSource.ToTransferNpc, skyGate).Pack();
        var island = Receive(record)!;
        _stage.Pass(0.5);
        Receive(Record(_own, _start + (0, 2000))); // the server repeats the new position
        _stage.Pass(0.5);
        Assert.Equal((EUnitState.Transfer, 0), (island.data.state, jumps));
        _stage.Pass(1);
        Assert.Equal((EUnitState.Idle, 1), (island.data.state, jumps));
        AssertAt(_start + (0, 2000), island);
    }

    [Fact]
    public void Followers_close_the_gap_when_one_leaves()
    {
        var teams = TeamController.singleton;
        var record = Record(_other, _start);
        record.TeamSnakeList.Add(new ulong[] { 11, 12, 13 }.Select(id => Record(id, _start).Info)); // the islands that follow the captain
        var captain = Receive(record)!;
        // The line has 4 islands, and island 13 is behind island 12.
        Assert.Equal((4, 12ul), (teams.GetTeamFollowCount(_other), teams.GetSnakeTeamForwardId(13)));
        _stage.Pass(3);
        Assert.Equal(_followDistance, Distance(11, _other), 1f);
        Assert.Equal(_followDistance, Distance(13, 12), 1f);

        teams.ExitSnakeTeam(_other, 12, MSG_MAP_TEAM_REASON.ETeamReasonNone);
        // Island 13 is now behind island 11, and island 12 follows nobody.
        Assert.Equal((11ul, 0ul), (teams.GetSnakeTeamForwardId(13), teams.GetSnakeTeamForwardId(12)));
        _stage.Pass(3);
        Assert.Equal(_followDistance, Distance(13, 11), 1f);

        captain.SetPosition(captain.data.worldPos + new System.Numerics.Vector3(1500, 0, 0)); // so far away that the others jump there
        _stage.Pass(5);
        Assert.Equal(_followDistance, Distance(11, _other), 1f);

        record.Info.StayPoint = new ST_WORLD_POINT { X = -1, Y = -1 }; // says that the captain has left the map
        Assert.Null(Receive(record));
        Assert.Equal((null, null, null), (Find(_other), Find(11), Find(13)));
    }

    /// <summary>While the player is elsewhere, the captain of another team can change several times. The client isn't told of each change.</summary>
    [Fact]
    public void Islands_of_a_team_do_not_follow_each_other_in_a_circle()
    {
        Receive(Line(_other, 11, 12));
        Receive(Line(11, 12, 13));
        Receive(Line(12, 11)); // island 13 no longer follows
        _stage.Pass(3);
        Assert.Equal([12, 0, 0], new ulong[] { 11, 12, 13 }.Select(TeamController.singleton.GetSnakeTeamForwardId));
        AssertAt(_start, Find(12)!);
    }

    [Fact]
    public void Followers_are_behind_their_captain_when_the_map_opens()
    {
        Receive(Record(_own, _start));
        var record = March(_other, 5, 10, _start, _start + (4000, 0)); // has sailed 2000 units
        record.TeamSnakeList.Add(new ulong[] { 11, _own }.Select(id => Record(id, _start).Info));
        MainMapSys.GetInstance().OnReceiveCastleMsg(record);
        MainMapSys.GetInstance().OnMapEnter();
        AssertAt(_start + (2000 - (2 * (int)_followDistance), 0), Find(_own)!, 12);
    }

    /// <summary>An island is sent to the cell (x, y), and stops at the cell (endX, endY). Both are counted from the cell where it starts.</summary>
    [Theory]
    [InlineData(10, 0, 10, 0)] // on the sea: stops there
    [InlineData(6, 0, 4, -2)] // on land: stops beside the land
    [InlineData(1, 0, 0, 0)] // on land, right beside the island: stays where it is
    [InlineData(400, 0, 58, 9)] // outside the map: stops in the nearest corner of the map
    public void Island_stops_at_the_nearest_free_cell(int x, int y, int endX, int endY)
    {
        var start = Map.GetCellPosByServerWorldPos(_start);
        const int land = 2; // the number of a region that consists of land
        Map.data.allRegions[land] = [start + (1, 0), start + (5, 0), start + (6, 0), start + (7, 0), start + (5, 1), start + (5, -1), start + (6, 1), start + (6, -1)];
        var end = Map.GetNearestValidPoint(Map.GetServerWorldPosByHomePos(start), Map.GetServerWorldPosByHomePos(start + (x, y)));
        Assert.Equal(start + (endX, endY), Map.GetCellPosByServerWorldPos(end));
    }

    /// <summary>Handles the server's record of an island. Returns the island; null if its player has left the map.</summary>
    private static HomeLogic? Receive(MSG_PUSH_MAP_PLAYER_CASTLE_STATE record) => MainMapSys.GetInstance().CommonAddRoleToWorldMap(record);

    private static HomeLogic? Find(ulong id) => Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, id) as HomeLogic;

    private static float Distance(ulong id, ulong other) => System.Numerics.Vector3.Distance(Find(id)!.data.worldPos, Find(other)!.data.worldPos);

    /// <summary>Returns the server's record of an island that isn't moving.</summary>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE Record(ulong id, Vector2Int position) =>
        new() { Info = new() { BaseInfo = new() { UserId = id }, StayPoint = new() { X = position.x, Y = position.y } } };

    /// <summary>Returns the server's record of a captain's island that others follow.</summary>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE Line(ulong captain, params ulong[] followers)
    {
        var record = Record(captain, _start);
        record.TeamSnakeList.Add(followers.Select(static id => Record(id, _start).Info));
        return record;
    }

    /// <summary>Returns the server's record of a sailing island.</summary>
    /// <param name="elapsed">Seconds since the march has begun.</param>
    /// <param name="duration">Duration of the whole march in seconds.</param>
    private static MSG_PUSH_MAP_PLAYER_CASTLE_STATE March(ulong id, int elapsed, int duration, params ReadOnlySpan<Vector2Int> path)
    {
        var record = Record(id, path[0]);
        var begin = (long)SysMgr.GetInstance().ServerTime_Millisecond - (elapsed * 1000);
        (record.Status, record.MarchStartTm, record.MarchEndTm) = (EMove, begin, begin + (duration * 1000));
        foreach (var (x, y) in path)
        {
            record.PathList.Add(new ST_MAP_PATH_INFO { Point = new() { X = x, Y = y } });
        }
        return record;
    }

    private static void AssertAt(Vector2Int expected, HomeLogic island, int tolerance = 1)
    {
        var position = Map.GetServerWorldPosByClientWorldPos(island.data.worldPos);
        Assert.True(Math.Abs(position.x - expected.x) <= tolerance && Math.Abs(position.y - expected.y) <= tolerance, $"{position}, not {expected}");
    }
}

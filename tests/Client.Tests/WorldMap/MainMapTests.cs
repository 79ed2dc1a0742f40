using MapMsg;
using Vantor.Controller.Loading;
using Vantor.Game.Map;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the world map: the sea, its camera, and what appears there.</summary>
public sealed partial class MainMapTests : IDisposable
{
    /// <summary>The purpose of a march: to sail to a point.</summary>
    private const int _toPoint = (int)EPathSource.ToTarget;

    /// <summary>Distance on the map from the middle of the screen to another visible point.</summary>
    private static readonly Vector3 _aside = new(400, 0, 0);

    private readonly TestGame _game = TestGame.Playing();

    /// <summary>The cells around which the client has requested the units from the server.</summary>
    private readonly List<ST_MAP_POINT> _requestedCells = [];

    public MainMapTests()
    {
        _game.Server!.Game.Received += (type, payload) =>
        {
            if (type == MsgTypes._MSG_REQUEST_MAP_VIEW_DETAIL_INFO)
            {
                _requestedCells.Add(MSG_REQUEST_MAP_VIEW_DETAIL_INFO.Parser.ParseFrom(payload).ViewPoint);
            }
        };
        Assert.True(LoadingController.EnterWorldMap());
        _game.Until(() => Map.isEnter && Tiles().Count > 0);
        _game.Pass(2);
    }

    private static MainMap Map => MainMapSys.GetInstance().map!;

    /// <summary>The point of the map in the middle of the screen.</summary>
    private static Vector3 CameraTarget => WorldMapCameraImpl.GetInstance().currentTargetPosition;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Sea_fills_the_screen_while_the_map_is_dragged()
    {
        AssertSeaEverywhere();
        var (start, requestCount) = (CameraTarget, _requestedCells.Count);
        for (var i = 0; i < 4; i++)
        {
            _game.Touch(CameraTarget - _aside, CameraTarget + _aside); // drags the map by 800
            _game.Pass(0.6);
        }
        Assert.InRange(start.X - CameraTarget.X, 3000, 3300); // about 4 times 800
        AssertSeaEverywhere();
        Assert.True(_requestedCells.Count > requestCount);
        var cell = Map.GetCellPosByCurretnViewPos();
        Assert.Equal((cell.x, cell.y), (_requestedCells[^1].X, _requestedCells[^1].Y));
        var position = Map.GetUIFakePosByCurretnViewPos();
        Assert.Equal($"X {position.x}   Y {position.y}", _game.TextOf("Text_MapPos"));
    }

    [Fact]
    public void Island_outside_the_map_moves_to_its_corner()
    {
        var player = PlayerSys.GetInstance();
        var position = player.GetUserPos();
        MainMapSys.GetInstance().MoveIslandOntoMap();
        Assert.Equal(position, player.GetUserPos()); // the island is on the map already, so it isn't moved

        player.SetUserPos(-100_000, 0);
        MainMapSys.GetInstance().MoveIslandOntoMap();
        var corner = Map.GetServerWorldPosByClientWorldPos(Vector3.Zero);
        Assert.Equal(corner, (Vector2Int)player.GetUserPos());
    }

    [Fact]
    public void Guild_building_has_its_remaining_construction_time()
    {
        const int guild = 9;
        const int building = 1;
        const int finishedBuilding = 2;
        var now = SysMgr.GetInstance().ServerTime_Second;
        Map.data.GuildLayerData.AddUnitData(new GuildData
        {
            id = guild,
            buildingDatas = new() { [building] = Create(building, end: now + 60), [finishedBuilding] = Create(finishedBuilding, end: now - 60) },
        });
        Assert.Equal(60, Map.GetGuildBuilding(guild, building)!.EndTime); // despite its name, the remaining seconds
        Assert.Equal(0, Map.GetGuildBuilding(guild, finishedBuilding)!.EndTime);

        static GuildData.BuildingData Create(int index, ulong end) => new(id: 1, level: 2, posX: 0, posY: 0, index, end);
    }

    [Fact]
    public void Guild_territory_looks_as_in_its_editor()
    {
        const int core = 1;
        const int hall = 2;
        const int tower = 3;
        var now = SysMgr.GetInstance().ServerTime_Second;
        Map.logic.guildLayerLogic.Replace(new GuildData
        {
            id = 9,
            worldPos = CameraTarget,
            buildingDatas = new()
            {
                [core] = new(id: 101, level: 1, posX: 25, posY: 25, core, overTime: 0),
                [hall] = new(id: 102, level: 1, posX: 35, posY: 25, hall, overTime: now - 60),
                [tower] = new(id: 103, level: -1, posX: 25, posY: 35, tower, overTime: now + 60),
            },
        });
        _game.Until(static () => Map.GetGuildBuildingView(9, tower) != null, "the territory");

        // In the editor, columns go up to the right and rows go up to the left. On the map, X is to the right, and Z is up.
        var (toHall, toTower) = (PositionOf(hall) - PositionOf(core), PositionOf(tower) - PositionOf(core));
        Assert.True(toHall is { X: > 1, Z: > 1 } && toTower is { X: < -1, Z: > 1 }, $"{toHall} {toTower}");
        Assert.Equal([false, false, true], new[] { core, hall, tower }.Select(static building => Map.GetGuildBuildingView(9, building)!.Find("upBuilding") != null));

        static Vector3 PositionOf(int building) => Map.GetGuildBuildingView(9, building)!.Position;
    }

    [Theory]
    [InlineData(3000, 0)]
    [InlineData(-3000, 0)]
    [InlineData(0, 3000)]
    [InlineData(0, -3000)]
    public void Arrow_points_to_the_own_island_outside_the_screen(float x, float z)
    {
        var islandPosition = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.data.worldPos;
        Assert.False(_game.IsShown("WorldIndicator(Clone)"));
        Map.LocatePosByClientPos(islandPosition + new Vector3(x, 0, z)); // moves the camera away from the island
        _game.Pass(3);
        Assert.True(_game.IsShown("WorldIndicator(Clone)"));
        // The island is in the direction (-x, -z), and the arrow must be on this side of the screen.
        var arrow = ((RectTransform)Scene.Find("WorldIndicator(Clone)")!.Transform).AnchoredPosition;
        Assert.True(Vector2.Dot(Vector2.Normalize(arrow), Vector2.Normalize(new(-x, -z))) > 0.8f, $"{arrow}");
        _game.Press("WorldIndicator(Clone)"); // moves the camera back
        _game.Until(() => !_game.IsShown("WorldIndicator(Clone)"));
    }

    [Fact]
    public void Camera_stops_at_the_edge_of_the_map()
    {
        Map.LocatePosByClientPos(new Vector3(-5000, 0, 9000)); // the map begins at 0
        _game.Pass(3);
        Assert.True(Map.logic.GetPointOnLayerByViewPort(Vector2.Zero, default, out var screenCorner)); // the point of the map in the lower left corner
        Assert.InRange(screenCorner.X, -150, 300);
        AssertSeaEverywhere();
    }

    /// <summary>The camera moves towards a guild's territory in steps that are much smaller than the parts in which the map is loaded.</summary>
    [Fact]
    public void Guild_territory_appears_even_when_approached_slowly()
    {
        var point = _game.Server!.Game.Map.Territories.First().GuildPoint;
        Map.LocateHomePosByTruePos(new(point.X, point.Y)); // looks at the territory, so that the server reports it
        _game.Until(static () => Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).Any());
        var territory = Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).First();
        const float away = 4500;
        const float step = 6;
        LookAt(-away);
        _game.Pass(0.5);
        _game.WaitsForServers = false; // stops the servers' clock, so that the server doesn't report the territory again
        Assert.False(IsVisible());
        for (var z = -away; z < 0; z += step)
        {
            LookAt(z);
            _game.Pass(0.03);
        }
        Assert.True(IsVisible());

        bool IsVisible() => Map.logic.guildLayerLogic.GetUnitLogic(EUnitType.Guild, territory.id)!.view is var view && view != null && view.visiable;

        void LookAt(float z) // the distance from the territory
        {
            var camera = WorldMapCameraImpl.GetInstance().cameraCtrl;
            camera.target.Position = camera.targetAiming.Position = territory.worldPos + new Vector3(0, 0, z);
        }
    }

    [Fact]
    public void Tap_on_the_water_reports_its_position()
    {
        GestureInfo? tap = null;
        SysMessageMgr.GetInstance().RegiesterMessage(SysMessageTypes.SMT_WorldMap_Gesture_Event, (_, _, data) => (tap = (GestureInfo)data!) != null);
        var position = CameraTarget + _aside;
        _game.Touch(position);
        _game.Pass(0.5);
        Assert.Equal((EUnitType.None, 0ul), (tap!.unitType, tap.id));
        Assert.True(Vector3.Distance(position, tap.worldPos) < 10, $"{tap.worldPos}, not {position}");
    }

    /// <summary>
    /// During a siege, it gets dark and rains when the player's island enters the siege area. This ends when the island enters the safe area.
    /// </summary>
    [Fact]
    public void Siege_area_is_dark_while_monsters_attack()
    {
        var island = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        // The camera must not follow the island. The client would load the map around the island, and the server's answer would move the island back.
        Map.logic.UnLockCameraLookAtTarget();
        var (siege, between, safe) = (new Vector3(5000, 0, 16000), new Vector3(7780, 0, 16000), new Vector3(14000, 0, 10000));
        MainMapSys.GetInstance().siegeState = SiegeState.None;
        island.SetPosition(siege);
        _game.Pass(2);
        Assert.False(Map.isInSiegeArea);

        MainMapSys.GetInstance().siegeState = SiegeState.Opened;
        _game.Pass(4);
        Assert.Equal((true, true), (Map.isInSiegeArea, Darkness() > 0.5f));
        var rain = Camera.Main!.Owner.GetComponentsInChildren<ParticleSystem>().Single(static drops => drops.Name == "Drops");
        Assert.True(rain.Transform.LocalPosition.Z - (rain.EmitterSize.Z / 2) > Camera.Main.Near, "The rain is too near to be drawn.");

        island.SetPosition(between);
        _game.Pass(0.5);
        Assert.True(Map.isInSiegeArea); // stays true until the island enters the safe area
        island.SetPosition(safe);
        _game.Pass(10);
        Assert.Equal((false, 0f), (Map.isInSiegeArea, Darkness()));

        // Leaving the map also ends the darkness.
        island.SetPosition(siege);
        _game.Pass(4);
        SceneController.singleton.EnterHome();
        _game.Pass(0.1);
        Assert.Equal((false, 0f), (Map.isInSiegeArea, Darkness()));

        static float Darkness() => Shader.Globals.GetFloat("_WMBGLerp");
    }

    [Fact]
    public void Npcs_of_the_background_are_on_the_map_until_the_player_leaves()
    {
        // The name of each model in StaticNpc ends in an id of the NPC table.
        var npcId = Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).OfType<NormalNpcData>().First().npcId; // any NPC
        var background = new SceneObject("background", new Transform(), Map.Transform);
        var people = new SceneObject("StaticNpc", new Transform(), background.Transform);
        var person = new SceneObject($"Harbour master:{npcId}", new Transform(), people.Transform);
        person.Transform.Position = CameraTarget + _aside;
        person.Transform.LocalScale = new Vector3(33.33f);
        person.Transform.LocalEulerAngles = new Vector3(0, 135, 0);

        Map.TryAddStaticNpc(background);
        _game.Pass(1);
        // The record of an NPC has whole numbers, so the scale is cut off to 33. A rotation a little below 135 is cut off to 134.
        Assert.Contains(Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).OfType<NormalNpcData>(), static npc => npc is { isStaticNPC: true, scale: 33, rotation: 135 or 134 });
        Assert.NotNull(person.GetComponentInParent<NormalNpcView>());

        SceneController.singleton.EnterHome();
        _game.Pass(2);
        Assert.Same(people.Transform, person.Transform.Parent); // the model is back in the background
    }

    [Fact]
    public void Sailing_from_the_island_view_opens_the_map_with_the_last_destination()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        List<ST_WORLD_POINT> targets = []; // the destinations that the server receives
        _game.Server!.Game.Received += (type, payload) =>
        {
            if (type == MsgTypes._MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE)
            {
                targets.Add(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE.Parser.ParseFrom(payload).TargetPoint);
            }
        };

        var (x, y) = PlayerSys.GetInstance().GetUserPos();
        Assert.True(WorldMapSystem.Instance.RequestMoveToTargetPos((x + 900, y), _toPoint));
        WorldMapSystem.Instance.RequestMoveToTargetPos((x, y + 900), _toPoint);
        _game.Until(() => Map.isEnter);
        _game.Pass(1);

        Assert.Equal(E_ViewStatus.WORLD, SceneController.CurView);
        // The server receives only the second destination, which lies in the direction of y.
        Assert.True(Assert.Single(targets) is var target && target.Y - y > target.X - x, $"{targets[0]}");

        // At the next visit, the island stays on its way to a place that the player has chosen since.
        WorldMapSystem.Instance.RequestMoveToTargetPos((x + 900, y), _toPoint);
        _game.Until(() => targets.Count == 2);
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        SceneController.singleton.EnterWorldMap();
        _game.Until(() => Map.isEnter);
        _game.Pass(1);
        Assert.Equal(2, targets.Count);
    }

    [Fact]
    public void Map_does_not_open_during_another_change_of_the_view()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        CameraMove.GetInstance().LoadingSetFunction(CameraMove.GetInstance().OverLoading, cameraAnim: false); // another change, hidden by clouds
        var (x, y) = PlayerSys.GetInstance().GetUserPos();
        Assert.False(WorldMapSystem.Instance.RequestMoveToTargetPos((x + 900, y), _toPoint)); // without the other change, this would open the map
        _game.Pass(3);
        Assert.Equal((E_ViewStatus.HOME, true), (SceneController.CurView, _game.IsShown("Canvas_Main(Clone)")));
    }

    [Fact]
    public void World_map_is_inactive_while_the_player_is_on_the_island()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        _requestedCells.Clear();
        var layer = Map.view.Transform.Child(0).Owner; // any layer of the map
        Assert.Equal((false, false), (Map.isEnter, layer.ActiveSelf));
        _game.Touch(Vector3.Zero, new Vector3(2, 0, 0)); // drags the view of the island
        _game.Pass(2);
        Assert.Empty(_requestedCells);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
    }

    /// <summary>Returns the tiles of which the sea consists.</summary>
    private static List<MeshRenderer> Tiles() => Map.view.Owner.GetComponentsInChildren<MeshRenderer>().FindAll(static part => part.Owner.Name == "Plane");

    /// <summary>Checks at 25 points of the screen that there is a tile of the sea.</summary>
    private static void AssertSeaEverywhere()
    {
        const float seaHeight = -5000; // far below the islands
        var tiles = Tiles();
        for (var x = 0; x <= 4; x++)
        {
            for (var y = 0; y <= 4; y++)
            {
                Map.logic.GetPointOnLayerByViewPort(new Vector2(x, y) / 4, new Vector3(0, seaHeight, 0), out var point);
                Assert.Contains(tiles, tile => tile.Bounds is var box && point.X >= box.Min.X && point.X <= box.Max.X && point.Z >= box.Min.Z && point.Z <= box.Max.Z);
            }
        }
    }
}

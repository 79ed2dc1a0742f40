using MapMsg;
using Vantor.Controller.Loading;
using Vantor.Game.Map;
using Vantor.Render;

namespace Vantor.Tests.WorldMap;

/// <summary>Tests the world map: the sea, its camera, and what appears there.</summary>
public sealed partial class MainMapTests : IDisposable
{
    /// <summary>What happens when the island arrives. The tests don't depend on it.</summary>
    private const int _arrivalAction = 2;

    private static readonly Vector3 _aside = new(400, 0, 0);

    private readonly TestGame _game = TestGame.Playing();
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

    private static Vector3 CameraTarget => WorldMapCameraImpl.GetInstance().currentTargetPosition;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Sea_fills_the_screen_while_the_map_is_dragged()
    {
        AssertSeaEverywhere();
        var (before, requestCount) = (CameraTarget, _requestedCells.Count);
        for (var i = 0; i < 4; i++)
        {
            _game.Touch(CameraTarget - _aside, CameraTarget + _aside);
            _game.Pass(0.6);
        }
        Assert.InRange(before.X - CameraTarget.X, 3000, 3300); // four drags of 800
        AssertSeaEverywhere();
        Assert.True(_requestedCells.Count > requestCount);
        var cell = Map.GetCellPosByCurretnViewPos();
        Assert.Equal((cell.x, cell.y), (_requestedCells[^1].X, _requestedCells[^1].Y));
    }

    [Fact]
    public void Island_outside_the_map_moves_to_its_corner()
    {
        var (player, home) = (PlayerSys.GetInstance(), PlayerSys.GetInstance().GetUserPos());
        MainMapSys.GetInstance().KeepHomeOnMap();
        Assert.Equal(home, player.GetUserPos());
        player.SetUserPos(-100_000, 0);
        MainMapSys.GetInstance().KeepHomeOnMap();
        Assert.Equal(Map.GetServerWorldPosByClientWorldPos(default), (Vector2Int)player.GetUserPos());
    }

    [Fact]
    public void Guild_building_has_its_remaining_construction_time()
    {
        var now = SysMgr.GetInstance().ServerTime_Second;
        Map.data.GuildLayerData.AddUnitData(new GuildData { id = 9, buildingDatas = new() { [1] = new(1, 2, 0, 0, 1, overTime: now + 60), [2] = new(1, 2, 0, 0, 2, overTime: now - 60) } });
        Assert.Equal((60, 0), (Map.GetGuildBuilding(9, 1)!.EndTime, Map.GetGuildBuilding(9, 2)!.EndTime));
    }

    [Fact]
    public void Clouds_drift_and_disappear_outside_the_view()
    {
        var view = Map.logic.terrainLayerLogic.view;
        var outside = Map.logic.terrainLayerLogic.activeChunksBounds.High + (2, 2); // a chunk outside the view
        foreach (var offset in (Vector2Int[])[(0, 0), (0, 1), (1, 0), (1, 1)])
        {
            view.DetermineSpawnCloud(outside + offset);
        }
        _game.Until(() => Clouds().Count >= 3);
        _game.Pass(0.5);
        Assert.Equal(3, Clouds().Count); // one of the four chunks has two even indices, and so no cloud
        var position = Clouds()[0].LocalPosition;
        view.UpdateClouds();
        Assert.True(Clouds()[0].LocalPosition.X < position.X);
        _game.Pass(11); // a cloud stays for at least 10 seconds
        view.UpdateClouds();
        _game.Pass(0.1);
        Assert.Empty(Clouds());

        List<Transform> Clouds() => [.. Enumerable.Range(0, view.Transform.ChildCount).Select(view.Transform.Child)
            .Where(static child => child.Owner.Name.StartsWith("Cloud", StringComparison.Ordinal) && child.Owner.ActiveSelf)];
    }

    [Theory]
    [InlineData(3000, 0)]
    [InlineData(-3000, 0)]
    [InlineData(0, 3000)]
    [InlineData(0, -3000)]
    public void Arrow_points_to_the_own_island_outside_the_screen(float x, float z)
    {
        var home = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.data.worldPos;
        Assert.False(_game.IsShown("WorldIndicator(Clone)"));
        Map.LocatePosByClientPos(home + new Vector3(x, 0, z));
        _game.Pass(3);
        Assert.True(_game.IsShown("WorldIndicator(Clone)"));
        var indicator = ((RectTransform)Scene.Find("WorldIndicator(Clone)")!.Transform).AnchoredPosition;
        Assert.True(Vector2.Dot(Vector2.Normalize(indicator), new Vector2(-x, -z) / 3000) > 0.8f, $"{indicator}");
    }

    /// <summary>The component ScaleLodManager shows the player's island with its buildings on the world map.</summary>
    [Fact]
    public void Distant_island_hides_details_and_enlarges_its_core()
    {
        var far = WorldMapCameraImpl.GetInstance().currentCameraDistance;
        var home = new SceneObject("home").AddComponent<ScaleLodManager>();
        (home.lodCurve, home.coreBuildingScaleCurve, home.coreBuildingDummyTemplate) = (Curve.Linear(0, 0, far, 4), Curve.Linear(0, 1, far, 3), new SceneObject("dummy"));
        home.CreateHome();
        home.CreateCoreBuildingDummy();
        home.FillLodSceneObjectList();
        home.onLODChanged.Add(() =>
        {
            home.UpdateShowAndHideSceneObjectsWhenLodChanged();
            home.UpdateShowAndHideCoreBuildingDummy(2);
        });
        _game.Pass(0.1);

        Assert.InRange(home.currentLodLevel, 3, 4);
        Assert.Equal(CameraTarget, home.Transform.Position);
        var dummy = home.Owner.GetComponentsInChildren<Transform>(includeInactive: true).Single(static transform => transform.Owner.Name.StartsWith("dummy", StringComparison.Ordinal));
        Assert.Equal(12.5f, dummy.LocalScale.X, 0.2f); // 3 from the curve, and 9.5 that the core's model for great distances always gets
        Assert.True(dummy.Owner.ActiveSelf);
        Assert.False(dummy.Parent!.Find("building")!.Owner.ActiveSelf);

        (home.minCameraDistance, home.maxCameraDistance) = (70, 90);
        home.ApplyWorldMapCameraParams(); // until the next frame, shows all details, and the core's usual model instead of the dummy
        var camera = WorldMapCameraImpl.GetInstance();
        Assert.Equal((70, 90, 0, false), (camera.minDistance, camera.maxDistance, home.currentLodLevel, dummy.Owner.ActiveSelf));
    }

    [Fact]
    public void Camera_stops_at_the_edge_of_the_map()
    {
        Map.LocatePosByClientPos(new Vector3(-5000, 0, 9000));
        _game.Pass(3);
        Assert.True(Map.logic.GetPointOnLayerByViewPort(Vector2.Zero, default, out var corner));
        Assert.InRange(corner.X, -150, 300);
        AssertSeaEverywhere();
    }

    [Fact]
    public void Guild_territory_appears_even_when_approached_slowly()
    {
        var (x, y) = (_game.Server!.Game.Map.Territories.First().GuildPoint.X, _game.Server.Game.Map.Territories.First().GuildPoint.Y);
        Map.LocateHomePosByTruePos(new(x, y));
        _game.Until(static () => Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).Any());
        var territory = Map.logic.guildLayerLogic.data.GetUnitDatas(EUnitType.Guild).First();
        const float away = 4500;
        const float step = 6;
        LookAt(-away);
        _game.Pass(0.5);
        _game.HasStuckServers = true; // the server's answer about this place would show the territory, too
        Assert.False(IsLoaded());
        for (var z = -away; z < 0; z += step)
        {
            LookAt(z);
            _game.Pass(0.03);
        }
        Assert.True(IsLoaded());

        bool IsLoaded() => Map.logic.guildLayerLogic.GetUnitLogic(EUnitType.Guild, territory.id)!.view is var view && view != null && view.visiable;

        void LookAt(float z)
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

    [Fact]
    public void Siege_area_is_dark_while_monsters_attack()
    {
        var home = Map.logic.homeLayerLogic.GetUnitLogic(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!;
        Map.logic.UnLockCameraLookAtTarget(); // otherwise the camera follows, and the server's answer about that place moves the island back
        var (siege, between, safe) = (new Vector3(5000, 0, 16000), new Vector3(7780, 0, 16000), new Vector3(14000, 0, 10000));
        MainMapSys.GetInstance().siegeState = SiegeState.None;
        home.SetPosition(siege);
        _game.Pass(2);
        Assert.False(Map.isInSiegeArea);

        MainMapSys.GetInstance().siegeState = SiegeState.Opened;
        _game.Pass(4);
        Assert.Equal((true, true), (Map.isInSiegeArea, Darkness() > 0.5f));
        var rain = Camera.Main!.Owner.GetComponentsInChildren<ParticleSystem>().Single(static drops => drops.Name == "Drops");
        Assert.True(rain.Transform.LocalPosition.Z - (rain.EmitterSize.Z / 2) > Camera.Main.Near, "The rain is too near to be drawn.");

        home.SetPosition(between);
        _game.Pass(0.5);
        Assert.True(Map.isInSiegeArea); // ends only in the safe area
        home.SetPosition(safe);
        _game.Pass(10);
        Assert.Equal((false, 0f), (Map.isInSiegeArea, Darkness()));

        home.SetPosition(siege);
        _game.Pass(4);
        SceneController.singleton.EnterHome();
        _game.Pass(0.1);
        Assert.Equal((false, 0f), (Map.isInSiegeArea, Darkness()));

        static float Darkness() => Shader.Globals.GetFloat("_WMBGLerp");
    }

    [Fact]
    public void Npcs_of_the_background_are_on_the_map_until_the_player_leaves()
    {
        var row = Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).OfType<NormalNpcData>().First().npcId;
        var background = new SceneObject("background", new Transform(), Map.Transform);
        var people = new SceneObject("StaticNpc", new Transform(), background.Transform);
        var person = new SceneObject($"Harbour master:{row}", new Transform(), people.Transform);
        person.Transform.Position = CameraTarget + _aside;
        person.Transform.LocalScale = new Vector3(33.33f);
        person.Transform.LocalEulerAngles = new Vector3(0, 135, 0);
        Map.TryAddStaticNpc(background);
        _game.Pass(1);
        Assert.Contains(Map.data.homeLayerData.GetUnitDatas(EUnitType.NormalNpc).OfType<NormalNpcData>(), static record => record is { isStaticNPC: true, scale: 33, rotation: 135 or 134 });
        Assert.NotNull(person.GetComponentInParent<NormalNpcView>());
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        Assert.Same(people.Transform, person.Transform.Parent);
    }

    [Fact]
    public void Sailing_from_the_island_view_opens_the_map_with_the_last_destination()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        var (x, y) = PlayerSys.GetInstance().GetUserPos();
        Assert.True(WorldMapSystem.Instance.RequestMoveToTargetPos((x + 900, y), _arrivalAction));
        WorldMapSystem.Instance.RequestMoveToTargetPos((x, y + 900), _arrivalAction);
        List<ST_WORLD_POINT> targets = [];
        _game.Server!.Game.Received += (type, payload) =>
        {
            if (type == MsgTypes._MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE)
            {
                targets.Add(MSG_REQUEST_MAP_PLAYER_CASTLE_MOVE.Parser.ParseFrom(payload).TargetPoint);
            }
        };
        _game.Until(() => Map.isEnter);
        _game.Pass(1);
        Assert.Equal(E_ViewStatus.WORLD, SceneController.CurView);
        // Only the second destination counts, which is further up than to the right.
        Assert.True(Assert.Single(targets) is var target && target.Y - y > target.X - x, $"{targets[0]}");
    }

    [Fact]
    public void Map_does_not_open_during_another_change_of_the_view()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        CameraMove.GetInstance().LoadingSetFunction(CameraMove.GetInstance().OverLoading, cameraAnim: false);
        var (x, y) = PlayerSys.GetInstance().GetUserPos();
        Assert.False(WorldMapSystem.Instance.RequestMoveToTargetPos((x + 900, y), _arrivalAction));
        _game.Pass(3);
        Assert.Equal((E_ViewStatus.HOME, true), (SceneController.CurView, _game.IsShown("Canvas_Main(Clone)")));
    }

    [Fact]
    public void Fog_disappears_around_the_own_island()
    {
        var home = Map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos;
        var fog = Map.logic.fogOfWarLogic = new FogOfWarLogic(Map.logic);
        fog.UpdateFogBySelf();
        _game.Pass(1);
        Assert.Equal([true, true, false], new[] { 0, 700, 1200 }.Select(away => Map.data.exploredData.GetExplored(home + new Vector3(0, 0, away))));
        // Exploring while the fog is hidden, and showing the fog again, must not fail.
        fog.SetActiveRender(false);
        fog.UpdateFogByCameraView();
        fog.SetActiveRender(true);
        _game.Pass(1);
        fog.Free();
        Map.logic.fogOfWarLogic = null;
    }

    [Fact]
    public void World_map_is_inactive_while_the_player_is_on_the_island()
    {
        SceneController.singleton.EnterHome();
        _game.Pass(2);
        _requestedCells.Clear();
        Assert.Equal((false, false), (Map.isEnter, Map.view.Transform.Child(0).Owner.ActiveSelf));
        _game.Touch(Vector3.Zero, new Vector3(2, 0, 0));
        _game.Pass(2);
        Assert.Empty(_requestedCells);
        Assert.Equal(E_ViewStatus.HOME, SceneController.CurView);
    }

    private static List<MeshRenderer> Tiles() => Map.view.Owner.GetComponentsInChildren<MeshRenderer>().FindAll(static part => part.Owner.Name == "Plane");

    private static void AssertSeaEverywhere()
    {
        var tiles = Tiles();
        for (var x = 0; x <= 4; x++)
        {
            for (var y = 0; y <= 4; y++)
            {
                Map.logic.GetPointOnLayerByViewPort(new Vector2(x, y) / 4, new Vector3(0, -5000, 0), out var point);
                Assert.Contains(tiles, tile => tile.Bounds is var box && point.X >= box.Min.X && point.X <= box.Max.X && point.Z >= box.Min.Z && point.Z <= box.Max.Z);
            }
        }
    }
}

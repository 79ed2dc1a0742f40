using Vantor.Render;

namespace Vantor.Tests.WorldMap;

/// <content>Tests of code that nothing calls yet: converted positions, and clouds, fog and details of the island, which no map shows yet.</content>
public sealed partial class MainMapTests
{
    /// <summary>"Fake" positions are the coordinates X and Y that the mini-map shows to the player.</summary>
    [Fact]
    public void Mini_map_positions_match_the_world_map()
    {
        var position = Map.GetUIFakePosByCurretnViewPos();
        var target = new Vector2Int(position.x + 3, position.y - 2);
        Map.LocateHomePosByFakeUIPos(target); // moves the camera there
        _game.Pass(3);
        var point = Map.GetClientWorldPosByUIFakePos(target);
        Assert.Equal(target, Map.GetUIFakePosByClientWorldPos(point));
        const float distanceToMiddle = 80; // the camera always looks at a point this far in front of its destination
        Assert.Equal(distanceToMiddle, Vector3.Distance(point, CameraTarget), 1f);

        var cell = Map.GetCellPosByCurretnViewPos();
        // The middle of a cell is halfway between the corner where it begins and the corner where the next cell begins.
        var (begin, end) = (Map.GetCellBeginClientWorldPosByCellPos(cell), Map.GetCellBeginClientWorldPosByCellPos(cell + (1, 1)));
        Assert.Equal(0, Vector3.Distance((begin + end) / 2, Map.GetCellCenterClientWorldPosByCellPos(cell)), 0.1f);
    }

    [Fact]
    public void Clouds_drift_and_disappear_outside_the_view()
    {
        var terrain = Map.logic.terrainLayerLogic;
        var outside = terrain.activeChunksBounds.High + (2, 2); // a chunk outside the view
        foreach (var offset in (Vector2Int[])[(0, 0), (0, 1), (1, 0), (1, 1)])
        {
            terrain.view.DetermineSpawnCloud(outside + offset); // leaves out every fourth chunk, so there will be three clouds
        }
        _game.Until(() => Clouds().Count >= 3);
        _game.Pass(0.5);
        Assert.Equal(3, Clouds().Count);

        var x = Clouds()[0].LocalPosition.X;
        terrain.view.UpdateClouds();
        Assert.True(Clouds()[0].LocalPosition.X < x);

        _game.Pass(11); // a cloud stays for at least 10 seconds
        terrain.view.UpdateClouds();
        _game.Pass(0.1);
        Assert.Empty(Clouds());

        List<Transform> Clouds() => [.. Enumerable.Range(0, terrain.view.Transform.ChildCount).Select(terrain.view.Transform.Child)
            .Where(static child => child.Owner.Name.StartsWith("Cloud", StringComparison.Ordinal) && child.Owner.ActiveSelf)];
    }

    [Fact]
    public void Fog_disappears_around_the_own_island()
    {
        var island = Map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.GetInstance().GetUserId())!.worldPos;
        var fog = Map.logic.fogOfWarLogic = new FogOfWarLogic(Map.logic);

        fog.UpdateFogBySelf();
        _game.Pass(1);
        Assert.True(IsExplored(0));
        Assert.True(IsExplored(700));
        Assert.False(IsExplored(1200)); // the explored radius is 800 to 1000, depending on the camera's distance

        // Exploring while the fog is hidden, and showing the fog again, must not fail.
        fog.SetActiveRender(false);
        fog.UpdateFogByCameraView();
        fog.SetActiveRender(true);
        _game.Pass(1);

        fog.Free();
        Map.logic.fogOfWarLogic = null;

        bool IsExplored(float distance) => Map.data.exploredData.GetExplored(island + new Vector3(0, 0, distance));
    }

    /// <summary>
    /// An island's level of detail rises with the distance of the camera. At higher levels, more buildings are hidden, but the core gets larger. At last,
    /// another model replaces the core: the dummy.
    /// </summary>
    [Fact]
    public void Distant_island_hides_details_and_enlarges_its_core()
    {
        var camera = WorldMapCameraImpl.GetInstance();
        var distance = camera.currentCameraDistance;
        var island = new SceneObject("island").AddComponent<ScaleLodManager>();
        island.lodCurve = Curve.Linear(0, 0, distance, 4); // level 4 at the current distance
        island.coreBuildingScaleCurve = Curve.Linear(0, 1, distance, 3); // scale 3 at the current distance
        island.coreBuildingDummyTemplate = new SceneObject("dummy");
        island.CreateHome();
        island.CreateCoreBuildingDummy();
        island.FillLodSceneObjectList();
        island.onLODChanged.Add(() =>
        {
            island.UpdateShowAndHideSceneObjectsWhenLodChanged();
            island.UpdateShowAndHideCoreBuildingDummy(targetLodLevel: 2);
        });
        _game.Pass(0.1);

        var dummy = island.Owner.GetComponentsInChildren<Transform>(includeInactive: true).Single(static part => part.Owner.Name.StartsWith("dummy", StringComparison.Ordinal));
        var core = dummy.Parent!.Find("building")!;
        Assert.Equal(CameraTarget, island.Transform.Position);
        Assert.InRange(island.currentLodLevel, 3, 4); // cut off to a whole number, so it can be 3
        Assert.True(dummy.Owner.ActiveSelf);
        Assert.False(core.Owner.ActiveSelf);
        const float dummyExtraScale = 9.5f; // always added to the scale of the core
        Assert.Equal(3 + dummyExtraScale, dummy.LocalScale.X, 0.2f);

        (island.minCameraDistance, island.maxCameraDistance) = (70, 90);
        island.ApplyWorldMapCameraParams();
        Assert.Equal((70, 90), (camera.minDistance, camera.maxDistance));
        Assert.Equal(0, island.currentLodLevel); // until the next frame
        Assert.False(dummy.Owner.ActiveSelf);
    }
}

namespace Vantor.Game.WorldMap;

/// <summary>The logic of a map: updates its layers, and moves the camera with the unit that it follows.</summary>
public sealed partial class WorldMapLogic
{
    private static readonly Color _sky = new(0.4392157f, 0.6627451f, 0.8117648f);

    /// <summary>
    /// Limits for the offset from a unit with an open menu to the screen's centre. They keep the menu off the list of quests, the small map, and the
    /// countdowns at the top.
    /// </summary>
    private static readonly (Vector3 Low, Vector3 High) _menuOffsetRange = (new(-300, 0, -130), new(150, 0, 300));

    /// <summary>The lower limit for lords (strong monsters), whose menus reach higher.</summary>
    private static readonly Vector3 _lordMenuOffsetLow = new(-300, 0, -60);

    /// <summary>Types of units that the server only reports for the area around the camera.</summary>
    private static readonly EUnitType[] _typesReportedByArea =
    [
        EUnitType.Home, EUnitType.NormalMonster, EUnitType.LordGuardMonster, EUnitType.LordMonster, EUnitType.SiegeMonster,
        EUnitType.TreasureNpc, EUnitType.TreasureMonster,
    ];

    /// <summary>The unit that the camera follows; null for none.</summary>
    private (EUnitType Type, ulong Id)? lockTargetInfo;

    /// <summary>Offset from the followed unit to the centre of the screen.</summary>
    private Vector3 _targetOffset;

    public MapBase map { get; private set; } = null!;

    public WorldMapData data { get; private set; } = null!;

    public WorldMapView view { get; private set; } = null!;

    public TerrainLayerLogic terrainLayerLogic { get; } = new();

    public HomeLayerLogic homeLayerLogic { get; } = new();

    public GuildLayerLogic guildLayerLogic { get; } = new();

    /// <summary>The fog over unexplored parts; null on maps without it. No map of the game has it yet; <c>./play --scene fog</c> shows it.</summary>
    public FogOfWarLogic? fogOfWarLogic { get; set; }

    public bool initialized { get; private set; }

    /// <summary>Whether the camera follows the unit whose menu is open.</summary>
    public bool isCameraFollowingUnitWithMenu { get; private set; }

    private static Camera Camera => Camera.Main!;

    /// <summary>Creates the scene object of the map and its layers. Does nothing if called again before <see cref="Free"/>.</summary>
    public void Init(MapBase newMap, WorldMapData newData)
    {
        if (initialized)
        {
            return;
        }
        map = newMap;
        data = newData;
        view = WorldMapView.Create(newMap);
        terrainLayerLogic.Init(this);
        homeLayerLogic.Init(this);
        guildLayerLogic.Init(this);
        initialized = true;
    }

    public void Free()
    {
        fogOfWarLogic?.Free();
        terrainLayerLogic.Free();
        homeLayerLogic.Free();
        guildLayerLogic.Free();
        initialized = false;
    }

    public void Enter()
    {
        Camera.BackgroundColor = _sky;
        homeLayerLogic.OnEnter();
        terrainLayerLogic.OnEnter();
        guildLayerLogic.OnEnter();
        OnUpdateLayersByCameraView();
    }

    public void Exit()
    {
        UnLockCameraLookAtTarget();
        Camera.BackgroundColor = Color.Black;
        homeLayerLogic.OnExit();
        terrainLayerLogic.OnExit();
        guildLayerLogic.OnExit();
    }

    /// <param name="deltaTime">Seconds since the last update.</param>
    public void OnUpdate(float deltaTime)
    {
        terrainLayerLogic.OnUpdate(deltaTime);
        homeLayerLogic.OnUpdate(deltaTime);
        guildLayerLogic.OnUpdate(deltaTime);
        fogOfWarLogic?.OnUpdate(deltaTime);
        UpdateCameraLockTarget();
    }

    /// <summary>Loads what the camera sees on each layer, and unloads the rest.</summary>
    public void OnUpdateLayersByCameraView()
    {
        homeLayerLogic.UpdateChunksByCameraView();
        terrainLayerLogic.UpdateChunksByCameraView();
        guildLayerLogic.UpdateChunksByCameraView();
        fogOfWarLogic?.UpdateExploreRadius();
        fogOfWarLogic?.UpdateFogBySelf();
    }

    /// <summary>Shows the units of these chunks if the camera sees them, and hides them otherwise.</summary>
    public void OnWorldMapChunkRefreshUnit(HashSet<Vector2Int> chunks)
    {
        foreach (var chunk in chunks)
        {
            homeLayerLogic.RefreshUnits(chunk);
            guildLayerLogic.RefreshUnits(chunk);
        }
    }

    /// <summary>Finds the point of a horizontal plane that is seen at a viewport position, from 0 to 1 on both axes. Returns false if there is none.</summary>
    public bool GetPointOnLayerByViewPort(Vector2 viewport, Vector3 planeCenter, out Vector3 point) =>
        MathKit.RayPlaneIntersection(out point, Camera.ViewportToRay(viewport), Vector3.UnitY, planeCenter);

    /// <summary>Removes units outside the area that the server has just reported. The server reports them again when the camera gets near them.</summary>
    /// <param name="center">The cell in the middle of the area.</param>
    /// <param name="width">Width of the area in cells. If width or height is below 2, all units are removed.</param>
    /// <param name="force">Whether to remove even units that otherwise always stay loaded. The player's own island is never removed.</param>
    public void OnRequestViewInfoRemoveCache(Vector2Int center, int width, int height, bool force)
    {
        var low = center - (width / 2, height / 2);
        var high = center + (width / 2, height / 2);
        List<ulong> outside = [];
        foreach (var type in _typesReportedByArea)
        {
            outside.Clear();
            homeLayerLogic.unitLayoutInfo.GetUnitsExcludeInRange(type, low, high, outside);
            foreach (var id in outside)
            {
                if (force)
                {
                    homeLayerLogic.RemoveFromResidentRoleCache(type, id);
                }
                homeLayerLogic.RemoveUnitLogic(type, id);
            }
        }
    }

    /// <summary>
    /// Makes the camera follow a unit of the type <c>Home</c>, <c>Guild</c> or <c>NormalMonster</c>. Does nothing if the map isn't shown, because maps
    /// share the camera.
    /// </summary>
    public void LockCameraLookAtTarget(EUnitType unitType, ulong unitId)
    {
        if (map.isEnter)
        {
            (lockTargetInfo, _targetOffset) = ((unitType, unitId), default);
        }
    }

    /// <summary>Makes the camera stop following a unit.</summary>
    public void UnLockCameraLookAtTarget() => lockTargetInfo = null;

    /// <summary>
    /// Keeps a unit in its place on the screen while its menu is open, so that the buttons stay under the finger. A unit near the edge is first moved
    /// towards the centre.
    /// </summary>
    /// <param name="point">The point around which the menu needs room: the unit's position, or that of the tapped building in a guild's territory.</param>
    public void HoldCamera(UnitData unit, Vector3 point)
    {
        isCameraFollowingUnitWithMenu = WorldMapCameraImpl.GetInstance().cameraCtrl.isMovingFaster = true; // to keep up with the unit
        lockTargetInfo = (unit.uType, unit.id);
        var lowest = unit.uType == EUnitType.LordMonster ? _lordMenuOffsetLow : _menuOffsetRange.Low;
        _targetOffset = point - unit.worldPos
            + Vector3.Clamp(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position - point, lowest, _menuOffsetRange.High);
        UpdateCameraLockTarget(); // at once, so that the menu opens at the unit's new position on the screen
    }

    /// <summary>
    /// Ends <see cref="HoldCamera"/>. If the player's island is sailing, the camera then follows it, unless the player has moved or zoomed the map.
    /// </summary>
    public void ReleaseCamera()
    {
        isCameraFollowingUnitWithMenu = WorldMapCameraImpl.GetInstance().cameraCtrl.isMovingFaster = false;
        if (lockTargetInfo == null)
        {
            return;
        }
        UnLockCameraLookAtTarget();
        var user = PlayerSys.OwnId;
        if (homeLayerLogic.GetUnitLogic(EUnitType.Home, user) is { data.state: EUnitState.Move or EUnitState.Follow })
        {
            LockCameraLookAtTarget(EUnitType.Home, user);
        }
    }

    /// <summary>Moves the camera to the unit that it follows. Does nothing while the unit isn't on the map.</summary>
    private void UpdateCameraLockTarget()
    {
        if (!map.isEnter || lockTargetInfo is not var (type, id))
        {
            return;
        }
        var canBeFollowed = isCameraFollowingUnitWithMenu || type is EUnitType.Guild or EUnitType.Home or EUnitType.NormalMonster;
        if (!canBeFollowed)
        {
            return;
        }
        LayerLogic layer = type == EUnitType.Guild ? guildLayerLogic : homeLayerLogic;
        if (layer.GetUnitLogic(type, id) is { } unit)
        {
            WorldMapCameraImpl.GetInstance().SetFollowTarget(unit.data.worldPos + _targetOffset);
        }
    }
}

namespace Vantor.Game.WorldMap;

/// <summary>What happens on a map: its layers, and the unit that the camera follows.</summary>
public sealed partial class WorldMapLogic
{
    private static readonly Color _sky = new(0.4392157f, 0.6627451f, 0.8117648f);

    /// <summary>How far from whoever has a menu the middle of the picture can be, so that all of it has room beside the quests and the small map.</summary>
    private static readonly (Vector3 Low, Vector3 High) _roomForMenu = (new(-300, 0, -220), new(150, 0, 300));

    /// <summary>Who is only there while the server tells of him.</summary>
    private static readonly EUnitType[] _told =
    [
        EUnitType.Home, EUnitType.NormalMonster, EUnitType.LordGuardMonster, EUnitType.LordMonster, EUnitType.SiegeMonster,
        EUnitType.TreasureNpc, EUnitType.TreasureMonster,
    ];

    private (EUnitType Type, ulong Id)? lockTargetInfo;

    /// <summary>From whom the camera follows to the middle of the picture.</summary>
    private Vector3 _aside;

    public MapBase map { get; private set; } = null!;

    public WorldMapData data { get; private set; } = null!;

    public WorldMapView view { get; private set; } = null!;

    public TerrainLayerLogic terrainLayerLogic { get; } = new();

    public HomeLayerLogic homeLayerLogic { get; } = new();

    public GuildLayerLogic guildLayerLogic { get; } = new();

    /// <summary>Only where the ground is to be explored. No map of the game has it yet; <c>./play --scene fog</c> shows it.</summary>
    public FogOfWarLogic? fogOfWarLogic { get; set; }

    public bool initialized { get; private set; }

    /// <summary>A menu is open: nothing else moves the picture.</summary>
    public bool isHeld { get; private set; }

    private static Camera Camera => Camera.Main!;

    /// <summary>Done once, until it is freed.</summary>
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

    /// <param name="deltaTime">Seconds.</param>
    public void OnUpdate(float deltaTime)
    {
        terrainLayerLogic.OnUpdate(deltaTime);
        homeLayerLogic.OnUpdate(deltaTime);
        guildLayerLogic.OnUpdate(deltaTime);
        fogOfWarLogic?.OnUpdate(deltaTime);
        UpdateCameraLockTarget();
    }

    /// <summary>The camera has moved: each layer shows what is in sight now.</summary>
    public void OnUpdateLayersByCameraView()
    {
        homeLayerLogic.UpdateChunksByCameraView();
        terrainLayerLogic.UpdateChunksByCameraView();
        guildLayerLogic.UpdateChunksByCameraView();
        fogOfWarLogic?.UpdateExploreRadius();
        fogOfWarLogic?.UpdateFogBySelf();
    }

    /// <summary>Shows and hides who has come into these chunks, or gone.</summary>
    public void OnWorldMapChunkRefreshUnit(HashSet<Vector2Int> chunks)
    {
        foreach (var chunk in chunks)
        {
            homeLayerLogic.RefreshUnits(chunk);
            guildLayerLogic.RefreshUnits(chunk);
        }
    }

    /// <summary>Where the line of sight through a point of the picture, 0 to 1 both ways, meets a level plane.</summary>
    public bool GetPointOnLayerByViewPort(Vector2 viewport, Vector3 planeCenter, out Vector3 point) =>
        MathKit.RayPlaneIntersection(out point, Camera.ViewportToRay(viewport), Vector3.UnitY, planeCenter);

    /// <summary>Drops who stands outside what the server has just told of; it will tell again.</summary>
    /// <param name="width">Cells. With a width or height below 2 everybody goes.</param>
    /// <param name="force">Residents too.</param>
    public void OnRequestViewInfoRemoveCache(Vector2Int center, int width, int height, bool force)
    {
        var low = center - (width / 2, height / 2);
        var high = center + (width / 2, height / 2);
        List<ulong> gone = [];
        foreach (var type in _told)
        {
            gone.Clear();
            homeLayerLogic.unitLayoutInfo.GetUnitsExcludeInRange(type, low, high, gone);
            foreach (var id in gone)
            {
                if (force)
                {
                    homeLayerLogic.RemoveFromResidentRoleCache(type, id);
                }
                homeLayerLogic.RemoveUnitLogic(type, id);
            }
        }
    }

    /// <summary>The camera follows a home, a monster of a dungeon or a territory; nobody else. All maps share it, so one that isn't shown leaves it alone.</summary>
    public void LockCameraLookAtTarget(EUnitType unitType, ulong unitId)
    {
        if (map.isEnter)
        {
            (lockTargetInfo, _aside) = ((unitType, unitId), default);
        }
    }

    public void UnLockCameraLookAtTarget() => lockTargetInfo = null;

    /// <summary>Whoever has a menu open around him stays where he is in the picture, so that its buttons don't sail away from under a finger. From its edges he comes nearer first.</summary>
    public void HoldInView(UnitData unit)
    {
        isHeld = WorldMapCameraImpl.GetInstance().cameraCtrl.isHurried = true;
        lockTargetInfo = (unit.uType, unit.id);
        _aside = Vector3.Clamp(WorldMapCameraImpl.GetInstance().cameraCtrl.target.Position - unit.worldPos, _roomForMenu.Low, _roomForMenu.High);
        UpdateCameraLockTarget(); // the menu asks at once where he will be
    }

    /// <summary>The camera is free again. If the player's home is on its way, it follows that.</summary>
    public void ReleaseView()
    {
        isHeld = WorldMapCameraImpl.GetInstance().cameraCtrl.isHurried = false;
        UnLockCameraLookAtTarget();
        var user = PlayerSys.OwnId;
        if (homeLayerLogic.GetUnitLogic(EUnitType.Home, user) is { data.state: EUnitState.Move or EUnitState.Follow })
        {
            LockCameraLookAtTarget(EUnitType.Home, user);
        }
    }

    /// <summary>Who isn't there now may come back.</summary>
    private void UpdateCameraLockTarget()
    {
        if (!map.isEnter || lockTargetInfo is not var (type, id) || !(isHeld || type is EUnitType.Guild or EUnitType.Home or EUnitType.NormalMonster))
        {
            return;
        }
        LayerLogic layer = type == EUnitType.Guild ? guildLayerLogic : homeLayerLogic;
        if (layer.GetUnitLogic(type, id) is { } unit)
        {
            WorldMapCameraImpl.GetInstance().SetFollowTarget(unit.data.worldPos + _aside);
        }
    }
}

namespace Vantor.Game.WorldMap;

/// <summary>What happens on a map: its layers, and the unit that the camera follows.</summary>
public sealed class WorldMapLogic
{
    public MapBase map { get; private set; } = null!;

    public WorldMapData data { get; private set; } = null!;

    public WorldMapView view { get; private set; } = null!;

    public TerrainLayerLogic terrainLayerLogic { get; } = new();

    public HomeLayerLogic homeLayerLogic { get; } = new();

    public GuildLayerLogic guildLayerLogic { get; } = new();

    public void Init(MapBase newMap, WorldMapData newData)
    {
        (map, data, view) = (newMap, newData, WorldMapView.Create(newMap));
        terrainLayerLogic.Init(this);
        homeLayerLogic.Init(this);
        guildLayerLogic.Init(this);
    }

    public void Free()
    {
        terrainLayerLogic.Free();
        homeLayerLogic.Free();
        guildLayerLogic.Free();
    }

    public void Enter()
    {
    }

    public void Exit()
    {
    }

    /// <param name="deltaTime">Seconds.</param>
    public void OnUpdate(float deltaTime)
    {
        terrainLayerLogic.OnUpdate(deltaTime);
        homeLayerLogic.OnUpdate(deltaTime);
        guildLayerLogic.OnUpdate(deltaTime);
    }

    public LayerLogic? GetLayer(ELayer layer) => layer switch
    {
        ELayer.Terrain => terrainLayerLogic,
        ELayer.Union => guildLayerLogic,
        ELayer.Home => homeLayerLogic,
        _ => null,
    };

    /// <summary>Drops who stands outside what the server has just told of; it will tell again.</summary>
    /// <param name="width">Cells. With a width or height below 2 everybody goes.</param>
    /// <param name="force">Residents too.</param>
    public void OnRequestViewInfoRemoveCache(Vector2Int center, int width, int height, bool force)
    {
    }

    /// <summary>The camera follows a home, a monster or a territory.</summary>
    public void LockCameraLookAtTarget(EUnitType unitType, ulong unitId)
    {
    }

    public void UnLockCameraLookAtTarget()
    {
    }
}

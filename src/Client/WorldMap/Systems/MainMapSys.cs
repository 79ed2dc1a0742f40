using MapMsg;
using Vantor.Controller.Scene;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.WorldMap;

/// <summary>The main world map. So far the player has no place on it.</summary>
public sealed class MainMapSys : Sys_Singleton<MainMapSys>, IMapSys<MainMap>
{
    public MainMap? map { get; private set; }

    public SiegeState siegeState { get; set; }

    public bool hasSelfUser { get; set; }

    public void SetMap(MainMap? newMap) => map = newMap;

    /// <summary>Makes the map, as soon as its file has been read.</summary>
    public void Init(WorldMapData mapData)
    {
        Clear();
        map = MapBase.Create<MainMap>();
        map.Init(mapData);
        WorldMapSystem.Instance.SetCurrentMap(map);
    }

    /// <summary>How the monsters' siege goes.</summary>
    public void RequestMonsterSiegeInActiveUI() => Send(new MSG_REQUEST_MAP_MONSTER_SIEGE_IN_ACTIVE_UI());

    /// <summary>The server has told where the player's island is.</summary>
    public bool CheckCanEnter() => hasSelfUser && map != null;

    public void Clear()
    {
        if (map != null)
        {
            map.Exit(E_ViewStatus.eNONE);
            map.Free();
            map = null;
        }
    }
}

using System.Collections;
using Assets.Scripts.Sys.Guild;
using Vantor.Controller.Sound;
using Vantor.Game.WorldMap;
using Vantor.Sys.WorldMap;

namespace Vantor.Controller.Scene;

/// <summary>Opens and closes the main world map. The map is kept until the player leaves the game.</summary>
public sealed partial class MainMapSceneController : Sys_Singleton<MainMapSceneController>, ISceneController
{
    private const int _mapMusic = 1001;
    private const int _siegeMusic = 1003;

    /// <summary>Seconds after which the clouds open even if the player's island isn't visible yet.</summary>
    private const double _islandTimeout = 1;

    private readonly CoveredWork _loading = new(E_ViewStatus.WORLD);

    private IDisposable[] _siegeHandlers = [];

    /// <summary>From which sides a monster can be attacked, and the id of this monster.</summary>
    private bool[]? _cacheAttackDirInfo;
    private long _cacheMonsterId = -1;

    /// <param name="from">The previous view.</param>
    public void OpenScene(E_ViewStatus from)
    {
        var bus = SysMessageMgr.GetInstance();
        _siegeHandlers =
        [
            bus.Listen(SysMessageTypes.SMT_MonsterSiege_LoginInfo, (_, _) => On_SMT_MonsterSiege_LoginInfo()),
            bus.Listen(SysMessageTypes.SMT_MonsterSiege_Opened, (_, _) => On_SMT_MonsterSiege_Opened()),
            bus.Listen(SysMessageTypes.SMT_MonsterSiege_Ended, (_, _) => On_SMT_MonsterSiege_Ended()),
        ];
        GuildBuildingSys.GetInstance().RequestGetLayout(); // loads the buildings of the player's guild
        RemoveDirectionInfo();
        var map = MainMapSys.GetInstance().map!;
        WorldMapSystem.Instance.SetCurrentMap(map);
        _loading.Start(Enter(map, from));
    }

    /// <param name="next">The next view.</param>
    public void CloseScene(E_ViewStatus next)
    {
        Array.ForEach(_siegeHandlers, static handler => handler.Dispose());
        _siegeHandlers = [];
        _loading.Cancel();
        var map = MainMapSys.GetInstance().map;
        if (map == null)
        {
            return;
        }
        map.Exit(next);
        if (next is E_ViewStatus.TEAM_DUNGEON or E_ViewStatus.GUILD_BOSS or E_ViewStatus.BORDERLAND or E_ViewStatus.GUILDHUNTING)
        {
            map.ForgetUnits(); // the servers send no updates of this map in the meantime
            MainMapSys.GetInstance().AskForTreasures(); // loads the treasures that ForgetUnits has removed, because TreasureWarning needs them
        }
        var leavesGame = next == E_ViewStatus.eNONE;
        // During a battle, the server goes on sending changes of the map, because the player returns to it.
        var entersBattle = next is E_ViewStatus.BATTLE_A or E_ViewStatus.BATTLE_ARENA or E_ViewStatus.BATTLE_PREPARE or E_ViewStatus.Battle_Record;
        if (!leavesGame && !entersBattle)
        {
            MainMapSys.GetInstance().RequestExit();
        }
    }

    /// <summary>Forgets from which sides a monster can be attacked.</summary>
    public void RemoveDirectionInfo()
    {
        _cacheMonsterId = -1;
        _cacheAttackDirInfo = null;
    }

    private static IEnumerator Enter(MainMap map, E_ViewStatus from)
    {
        yield return map.CreateBG();
        map.Enter();
        Post(SysMessageTypes.SMT_UI_ShowMainUI);
        PlaySiegeMusic();
        if (from == E_ViewStatus.GUILD_BUILDING)
        {
            map.LocateOwnGuild();
            yield break;
        }
        for (var end = Time.Now + _islandTimeout; !IsOwnIslandLoaded(map) && Time.Now < end;)
        {
            yield return null;
        }
    }

    /// <summary>Whether the player's island and its core are loaded.</summary>
    private static bool IsOwnIslandLoaded(MainMap map)
    {
        var home = map.logic.homeLayerLogic.view.GetUnitView(EUnitType.Home, PlayerSys.OwnId);
        return home != null && home.GetViewGo(EViewGo.Island) != null && home.GetViewGo(EViewGo.Building) != null;
    }

    private static void On_SMT_MonsterSiege_LoginInfo() => PlaySiegeMusic();

    private static void On_SMT_MonsterSiege_Opened() => PlaySiegeMusic();

    /// <summary>Plays the music for a monster siege while one is under way.</summary>
    private static void PlaySiegeMusic()
    {
        if (MainMapSys.GetInstance().siegeState == SiegeState.Opened)
        {
            SoundController.singleton.PlayBackground(_siegeMusic);
        }
    }

    private static void On_SMT_MonsterSiege_Ended()
    {
        if (MainMapSys.GetInstance().siegeState == SiegeState.Ended)
        {
            SoundController.singleton.PlayBackground(_mapMusic);
            if (WorldMapSystem.Instance.currentMap is MainMap map)
            {
                map.isInSiegeArea = false;
            }
        }
    }
}

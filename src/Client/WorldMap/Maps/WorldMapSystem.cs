using System.Globalization;
using GameUtils;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Knows on which map the player is, and takes the wishes of screens and quests there.</summary>
public sealed class WorldMapSystem : MonoSingleton<WorldMapSystem>
{
    /// <summary>The way to sea leads through the dungeon's exit.</summary>
    internal const int IsInDungeon = 85529;

    private MapBase? _shownLast;

    /// <summary>The map where the player is, or was last: the main one, if that has gone. None before the first one is made.</summary>
    public MapBase? currentMap => _shownLast != null ? _shownLast : MainMapSys.GetInstance().map;

    /// <summary>For developers: the map writes down what it does, and what it says to the server and hears from it. The next one shows its grid.</summary>
    public bool showLog { get; set; }

    /// <summary>The main map is about to be entered.</summary>
    private static bool IsOpening => SceneController.CurView == E_ViewStatus.SCENE_LOADING ||
        (SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map is var map && map != null && !map.isEnter);

    public void SetCurrentMap(MapBase map) => _shownLast = map;

    public UnitData? GetUnitData(EUnitType type, ulong id) => currentMap == null ? null : currentMap.data.homeLayerData.GetUnitData(type, id);

    public UnitLogic? GetUnitLogic(EUnitType type, ulong id) => currentMap == null ? null : currentMap.logic.homeLayerLogic.GetUnitLogic(type, id);

    /// <summary>The player's home sails there. From the base he first comes to the map.</summary>
    /// <param name="target">A server position.</param>
    /// <returns>False when the map doesn't open now. He sails there when it does.</returns>
    public bool RequestMoveToTargetPos(Vector2Int target, int client_ret_arg)
    {
        if (SceneController.CurView == E_ViewStatus.HOME || IsOpening)
        {
            return EnterToSail(map =>
            {
                map.delayTaskMgr.SetCacheParam("MoveToTargetPos", target);
                return new MoveToTargetTask(map);
            });
        }
        if (IsFighting())
        {
            return false;
        }
        currentMap!.RequestMoveToTargetPos(target, client_ret_arg);
        return true;
    }

    /// <summary>The player's home jumps there, for the same.</summary>
    public bool RequestTransfer(Vector2Int target, EPathSource transferType, int id)
    {
        if (SceneController.CurView == E_ViewStatus.HOME || IsOpening)
        {
            return EnterToSail(map =>
            {
                map.delayTaskMgr.SetCacheParam("TransferToTargetPos", target);
                map.delayTaskMgr.SetCacheParam("TransferType", transferType);
                map.delayTaskMgr.SetCacheParam("TransferId", id);
                return new TransferToTargetTask(map);
            });
        }
        if (IsFighting())
        {
            return false;
        }
        currentMap!.RequestTransfer(target, new PathData.ArrivedAttachment(transferType, id).Pack());
        return true;
    }

    /// <summary>As if he had been tapped.</summary>
    /// <returns>False when he isn't on the map.</returns>
    public bool RequestApproachNpc(int npcId)
    {
        if (FindNpc(npcId) is not { } npc)
        {
            return false;
        }
        var tap = new GestureInfo { id = npc.id, gestureType = EGestureType.SingleClick, unitType = EUnitType.NormalNpc };
        Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, 1, tap);
        return true;
    }

    /// <summary>The player's home sails to his side.</summary>
    /// <param name="cell">Where he is, or will be.</param>
    /// <returns>As for any other place.</returns>
    public bool RequestApproachNpc(int npcId, Vector2Int cell, EPathSource type)
    {
        currentMap!.logic.homeLayerLogic.unitLayoutInfo.GetApproachPos_NPC(npcId, cell, [true, true, true, true], out var beside);
        return RequestMoveToTargetPos(currentMap.GetServerWorldPosByHomePos(beside), new PathData.ArrivedAttachment(type, npcId).Pack());
    }

    /// <summary>Zero when he isn't on the map.</summary>
    public Vector3 GetNpcWorldPosition(int npcId) => FindNpc(npcId)?.worldPos ?? default;

    public static void Log(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Info(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    public static void LogWarning(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Warning(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    public static void LogError(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Error(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    /// <summary>The pages of a battle stay open: without them the player couldn't leave it.</summary>
    private static bool IsFighting()
    {
        if (SceneController.IsInBattle)
        {
            Toast(SharedTexts.IsFighting);
        }
        return SceneController.IsInBattle;
    }

    private UnitData? FindNpc(int npcId) => currentMap == null ? null : currentMap.logic.homeLayerLogic.GetUnitDataByNpcId(npcId);

    /// <summary>Of several places where the home is to go, the last one counts.</summary>
    private static bool EnterToSail(Func<MapBase, IDelayTask> makeTask)
    {
        if (!IsFreeToGo())
        {
            return false;
        }
        var map = MainMapSys.GetInstance().map;
        if (map != null)
        {
            map.delayTaskMgr.DropDelayTasks<MoveToTargetTask>();
            map.delayTaskMgr.DropDelayTasks<TransferToTargetTask>();
        }
        return EnterFor(makeTask);
    }

    /// <summary>
    /// Whether the player's home can go to a place of the main map. Else he is told why not: ask before you close what he has open.
    /// </summary>
    internal static bool IsFreeToGo()
    {
        const int leaveFirst = 670223;
        if (IsFighting())
        {
            return false;
        }
        var reason = MultiDungeonSys.GetInstance().map != null ? IsInDungeon : Instance.currentMap is InstanceMap { isEnter: true } ? leaveFirst : 0;
        if (reason != 0)
        {
            Toast(reason);
        }
        return reason == 0;
    }

    /// <summary>The way leads to the main map, whichever was shown last. A team in a dungeon isn't there.</summary>
    internal static bool EnterFor(Func<MapBase, IDelayTask> makeTask)
    {
        if (MultiDungeonSys.GetInstance().map != null)
        {
            Toast(IsInDungeon);
            return false;
        }
        var map = MainMapSys.GetInstance().map;
        if (map == null)
        {
            return false;
        }
        map.delayTaskMgr.PushCacheDelayTask(makeTask(map));
        map.delayTaskMgr.RegisterDelayTasks();
        return IsOpening || (SceneController.singleton.DoEnterWorldMap?.Invoke() ?? false);
    }
}

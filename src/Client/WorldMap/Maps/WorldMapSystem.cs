using System.Globalization;
using GameUtils;
using Vantor.Game.Map;
using Vantor.Sys.WorldMap;
using Vantor.Sys.WorldMap.Data;
using Vantor.UI.WorldMap;

namespace Vantor.Game.WorldMap;

/// <summary>Stores on which map the player is, and sends the player's island to places.</summary>
public sealed class WorldMapSystem : MonoSingleton<WorldMapSystem>
{
    private MapBase? _lastShownMap;

    /// <summary>The map that the player entered last, or the main map if the last one was destroyed. Null before the first map is created.</summary>
    public MapBase? currentMap => _lastShownMap != null ? _lastShownMap : MainMapSys.GetInstance().map;

    /// <summary>Whether maps log their actions and server messages. For developers.</summary>
    public bool showLog { get; set; }

    /// <summary>Whether the main map is about to be entered.</summary>
    private static bool IsOpening => SceneController.CurView == E_ViewStatus.SCENE_LOADING ||
        (SceneController.CurView == E_ViewStatus.WORLD && MainMapSys.GetInstance().map is var map && map != null && !map.isEnter);

    public void SetCurrentMap(MapBase map) => _lastShownMap = map;

    /// <summary>Returns the record of a unit on the current map; null if the unit isn't there. Doesn't find territories of guilds.</summary>
    public UnitData? GetUnitData(EUnitType type, ulong id) => currentMap == null ? null : currentMap.data.homeLayerData.GetUnitData(type, id);

    /// <summary>Returns the logic of a unit on the current map; null if the unit isn't there. Doesn't find territories of guilds.</summary>
    public UnitLogic? GetUnitLogic(EUnitType type, ulong id) => currentMap == null ? null : currentMap.logic.homeLayerLogic.GetUnitLogic(type, id);

    /// <summary>
    /// Sends the player's island to a place on the current map. From the view of the island, enters the main map first. Returns false if the player is in
    /// a battle or can't enter the map. True doesn't mean that the island sails: the map can still refuse, and then shows the reason.
    /// </summary>
    /// <param name="target">A position in the server's coordinates, which are finer than cells.</param>
    /// <param name="client_ret_arg">The purpose of the march, as a packed <see cref="PathData.ArrivedAttachment"/>. Ignored if the map has to be entered first.</param>
    public bool RequestMoveToTargetPos(Vector2Int target, int client_ret_arg)
    {
        if (SceneController.CurView == E_ViewStatus.HOME || IsOpening)
        {
            return EnterToMoveIsland(map =>
            {
                map.delayTaskMgr.SetCacheParam(MoveToTargetTask.MoveToTargetPos, target);
                return new MoveToTargetTask(map);
            });
        }
        if (RefuseInBattle())
        {
            return false;
        }
        currentMap!.RequestMoveToTargetPos(target, client_ret_arg);
        return true;
    }

    /// <summary>
    /// Makes the player's island jump: it disappears, and appears again at a place on the current map. From the view of the island, enters the main map
    /// first. Returns false if the player is in a battle or can't enter the map. True doesn't mean that the island jumps: the map can still refuse.
    /// </summary>
    /// <param name="target">A position in the server's coordinates, which are finer than cells.</param>
    /// <param name="transferType">The purpose of the jump.</param>
    /// <param name="id">Who is at the place: the id of a monster or NPC in the NPC table, or of the captain whom the player is going to follow.</param>
    public bool RequestTransfer(Vector2Int target, EPathSource transferType, int id)
    {
        if (SceneController.CurView == E_ViewStatus.HOME || IsOpening)
        {
            return EnterToMoveIsland(map =>
            {
                map.delayTaskMgr.SetCacheParam(TransferToTargetTask.TransferToTargetPos, target);
                map.delayTaskMgr.SetCacheParam(TransferToTargetTask.TransferType, transferType);
                map.delayTaskMgr.SetCacheParam(TransferToTargetTask.TransferId, id);
                return new TransferToTargetTask(map);
            });
        }
        if (RefuseInBattle())
        {
            return false;
        }
        currentMap!.RequestTransfer(target, new PathData.ArrivedAttachment(transferType, id).Pack());
        return true;
    }

    /// <summary>
    /// Selects an NPC as if it had been tapped: the player's island sails there, and the NPC's menu opens. Returns false if the NPC isn't
    /// on the map.
    /// </summary>
    public bool RequestApproachNpc(int npcId)
    {
        if (FindNpc(npcId) is not { } npc)
        {
            return false;
        }
        var tap = new GestureInfo { id = npc.id, gestureType = EGestureType.SingleClick, unitType = EUnitType.NormalNpc };
        Post(SysMessageTypes.SMT_WorldMap_Gesture_Event, (int)OpenSource.SelectUnitUI, tap); // SelectUnitUI: the NPC is selected by a screen
        return true;
    }

    /// <summary>Sends the player's island to a place beside an NPC. Returns the result of <see cref="RequestMoveToTargetPos"/>.</summary>
    /// <param name="cell">The NPC's cell. Needed because the NPC may not be loaded.</param>
    public bool RequestApproachNpc(int npcId, Vector2Int cell, EPathSource type)
    {
        currentMap!.logic.homeLayerLogic.unitLayoutInfo.GetApproachPos_NPC(npcId, cell, sides: [true, true, true, true], out var beside);
        return RequestMoveToTargetPos(currentMap.GetServerWorldPosByHomePos(beside), new PathData.ArrivedAttachment(type, npcId).Pack());
    }

    /// <summary>Returns an NPC's position in the scene; zero if the NPC isn't on the map.</summary>
    public Vector3 GetNpcWorldPosition(int npcId) => FindNpc(npcId)?.worldPos ?? default;

    /// <summary>Writes to the log, but only while <see cref="showLog"/> is set.</summary>
    public static void Log(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Info(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    /// <summary>Writes a warning to the log, but only while <see cref="showLog"/> is set.</summary>
    public static void LogWarning(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Warning(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    /// <summary>Writes an error to the log, but only while <see cref="showLog"/> is set.</summary>
    public static void LogError(string format, params ReadOnlySpan<object?> args)
    {
        if (Instance.showLog)
        {
            Engine.Log.Error(string.Format(CultureInfo.InvariantCulture, format, args));
        }
    }

    /// <summary>Returns whether the player is in a battle, and shows a message if so.</summary>
    private static bool RefuseInBattle()
    {
        if (SceneController.IsInBattle)
        {
            Toast(SharedTexts.IsFighting);
        }
        return SceneController.IsInBattle;
    }

    private UnitData? FindNpc(int npcId) => currentMap == null ? null : currentMap.logic.homeLayerLogic.GetUnitDataByNpcId(npcId);

    /// <summary>
    /// Enters the main map for a task that moves the player's island. The task replaces earlier ones of this kind. Returns false if the player can't
    /// go there now.
    /// </summary>
    private static bool EnterToMoveIsland(Func<MapBase, IDelayTask> makeTask)
    {
        if (!CanGoToMainMap())
        {
            return false;
        }
        var map = MainMapSys.GetInstance().map;
        if (map != null)
        {
            map.delayTaskMgr.DropDelayTasks<MoveToTargetTask>();
            map.delayTaskMgr.DropDelayTasks<TransferToTargetTask>();
        }
        return EnterAndRun(makeTask);
    }

    /// <summary>Whether the player's island can go to a place on the main map. If not, shows the reason; the caller's panel should then stay open.</summary>
    internal static bool CanGoToMainMap()
    {
        const int leaveFirstText = 670223;
        if (RefuseInBattle())
        {
            return false;
        }
        var reason = Instance.currentMap switch
        {
            _ when MultiDungeonSys.GetInstance().map != null => SharedTexts.LeaveDungeonFirst,
            InstanceMap { isEnter: true } => leaveFirstText, // any map except the main one
            _ when TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId) => SharedTexts.CantSailWhileFollowing,
            _ => 0,
        };
        if (reason != 0)
        {
            Toast(reason);
        }
        return reason == 0;
    }

    /// <summary>
    /// Enters the main map and runs a task there. Returns false if the map can't be entered now. If the reason is that the game is changing to another
    /// view, the task runs at the next visit to the map.
    /// </summary>
    internal static bool EnterAndRun(Func<MapBase, IDelayTask> makeTask)
    {
        if (MultiDungeonSys.GetInstance().map != null)
        {
            Toast(SharedTexts.LeaveDungeonFirst);
            return false;
        }
        var map = MainMapSys.GetInstance().map;
        // A slow server can answer when the player is already in a battle, or edits a layout.
        if (map == null || !(IsOpening || CameraMove.CanReturnHomeFrom(SceneController.CurView)))
        {
            return false;
        }
        // The task runs when the map has been entered.
        map.delayTaskMgr.PushCacheDelayTask(makeTask(map));
        map.delayTaskMgr.RegisterDelayTasks();
        return IsOpening || (SceneController.singleton.DoEnterWorldMap?.Invoke() ?? false);
    }
}

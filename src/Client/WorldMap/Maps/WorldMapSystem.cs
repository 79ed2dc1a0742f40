using System.Globalization;
using GameUtils;
using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap;

/// <summary>Knows on which map the player is, and takes the wishes of screens and quests there.</summary>
public sealed class WorldMapSystem : MonoSingleton<WorldMapSystem>
{
    /// <summary>None before the first one is made.</summary>
    public MapBase? currentMap { get; private set; }

    /// <summary>Whether the map writes down what it does.</summary>
    public bool showLog { get; set; }

    public void SetCurrentMap(MapBase map) => currentMap = map;

    public UnitData? GetUnitData(EUnitType type, ulong id) => currentMap == null ? null : currentMap.data.homeLayerData.GetUnitData(type, id);

    public UnitLogic? GetUnitLogic(EUnitType type, ulong id) => currentMap == null ? null : currentMap.logic.homeLayerLogic.GetUnitLogic(type, id);

    /// <summary>The player's home sails there. From the base he first comes to the map.</summary>
    /// <param name="target">A server position.</param>
    public bool RequestMoveToTargetPos(Vector2Int target, int client_ret_arg) => false;

    /// <summary>The player's home jumps there, for the same.</summary>
    public bool RequestTransfer(Vector2Int target, EPathSource transferType, int id) => false;

    /// <summary>As if he had been tapped.</summary>
    /// <returns>False when he isn't on the map.</returns>
    public bool RequestApproachNpc(int npcId) => false;

    /// <summary>The player's home sails to the side of him that is nearest.</summary>
    public bool RequestApproachNpc(int npcId, Vector2Int cell, EPathSource type) => false;

    /// <summary>Zero when he isn't on the map.</summary>
    public Vector3 GetNpcWorldPosition(int npcId) => default;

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
}

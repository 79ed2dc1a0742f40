using BattleServerMsg;
using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>Describes the battle and the players' actions to the battle rules. Most methods do nothing if the id isn't that of the current battle.</summary>
public static partial class Transfer2Dll
{
    /// <summary>Length of a frame before the battle has started, in milliseconds.</summary>
    private const int _prepareFrameMilliseconds = 33;

    /// <param name="curPlayerId">Passed on to the battle rules, which don't use it.</param>
    /// <param name="random">Seed for the random numbers, with which all devices compute the same battle.</param>
    /// <param name="size">Width and height of the field in cells.</param>
    public static void Arrange_CreateBattle(ulong battleId, E_CombatType type, int curPlayerId, int random, (int x, int y) size)
    {
        if (IsCurrent(battleId))
        {
            const int unusedId = -1; // the battle's messages repeat this number, but nothing reads it
            BattlePlugin.Do_CreateBattle(battleId, (short)type, curPlayerId, exId: unusedId, random, size.x, size.y);
        }
    }

    /// <param name="time">Milliseconds for the battle, or for each of its rounds.</param>
    public static void Arrange_SetTotalTime(ulong battleId, int time)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_SetTotalTime(battleId, time);
        }
    }

    public static void Arrange_RemoveBattle(ulong battleId)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_RemoveBattle(battleId);
        }
    }

    /// <summary>Makes the battle rules send their messages to <see cref="Sys_PluginBattle"/>.</summary>
    public static void Arrange_LogicCallBack() => BattlePlugin.Do_SetLogicCallBack(Sys_PluginBattle.OnLogicCallBack);

    /// <summary>Creates the islands of all players who take part from the start. Call this after the battle rules know all players.</summary>
    public static void PrepareBattle(ulong battleId)
    {
        if (IsCurrent(battleId))
        {
            Arrange_LogicCallBack();
            PrepareRun(battleId);
        }
    }

    /// <summary>Runs a frame before the battle has started, in which new islands are created.</summary>
    public static void PrepareRun(ulong battleId)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_ClientProcess(battleId, _prepareFrameMilliseconds);
        }
    }

    /// <summary>Starts the battle in the battle rules. Until then, each frame only creates new islands.</summary>
    public static void BattleStart(ulong battleId)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_StartBattle(battleId);
        }
    }

    /// <summary>Sets which armies of a player fight, and where they are stationed. Call this before the player's island sets out.</summary>
    /// <param name="buildingIds">The id of each army's building, by army id. Armies that aren't listed stay away.</param>
    public static void Arrange_Stations(ulong battleId, ulong userId, IReadOnlyDictionary<int, int> buildingIds) => BattlePlugin.Do_StationArmies(battleId, (long)userId, buildingIds);

    /// <param name="fps">The logic frame in which the player's island sets out or, in a showdown, the player's heroes enter.</param>
    public static void Arrange_PlayerStart(ulong battleId, ulong userId, int fps) => BattlePlugin.Do_PlayerRequestStart(battleId, (long)userId, fps);

    /// <summary>Returns a player's number in the battle; 0 if the player isn't there.</summary>
    public static int Get_PlayerId(ulong battleId, ulong userId) => BattlePlugin.Do_GetPlayerId(battleId, (long)userId);

    /// <param name="damagePercent">Damage to the target race. Despite the name, in ten-thousandths of the normal damage.</param>
    public static void Arrange_RaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent) =>
        BattlePlugin.Do_AddCacheRaceDamageArg(battleId, race, targetRace, damagePercent);

    /// <summary>Moves a player's island to another side of the field. Has no effect once the island has set out.</summary>
    /// <param name="dir">An <see cref="E_Direction"/>.</param>
    public static void Arrange_ChangePlayerDir(ulong battleId, int playerId, int dir)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_ChangePlayerDir(battleId, playerId, dir);
        }
    }

    /// <summary>Turns a player's island. Has no effect once the island has set out.</summary>
    /// <param name="angle">Degrees by which the island turns to the left; a multiple of 90.</param>
    public static void Arrange_ChangePlayerAngle(ulong battleId, int playerId, int angle)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_ChangePlayerAngle(battleId, playerId, angle);
        }
    }

    /// <summary>Asks for the damage that players have done to cores so far. The answer ends the battle.</summary>
    public static void RequestStatisticsData(ulong battleId)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_GetStatisticsData(battleId);
        }
    }

    /// <summary>
    /// Destroys a player's island. After that, the server decides who wins, not the battle rules. Returns false if the island can't be destroyed.
    /// </summary>
    public static bool RequestQuitBattle(ulong battleId, ulong userId) => IsCurrent(battleId) && BattlePlugin.Do_QuitBattle(battleId, (long)userId);

    /// <summary>Passes on what a player does, such as sending a hero.</summary>
    public static void Arrange_OperationArg(ulong battleId, ST_ACTION action)
    {
        if (IsCurrent(battleId))
        {
            BattlePlugin.Do_PlayerOperationArg(battleId, ToArg(action));
        }
    }

    private static OperationArg ToArg(ST_ACTION action) => new()
    {
        fps = action.Fps,
        id = action.ConfigId,
        type = (int)action.Type,
        posX = action.PosX,
        posY = action.PosY,
        tPosX = action.TPosX,
        tPosY = action.TPosY,
        playerId = action.PlayerId,
    };

    private static bool IsCurrent(ulong battleId) => Sys_PluginBattle.comp_MsgLogic?.BattleID == battleId;
}

using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>The client's only access to the battle rules. Each method calls its counterpart in <see cref="BattleLibrary"/>.</summary>
public static partial class BattlePlugin
{
    public static void Do_CreateBattle(ulong battleId, short type, int curPlayerId, int exId, int random, int width, int height) => BattleLibrary.CreateBattle(battleId, type, curPlayerId, exId, random, width, height);

    public static void Do_SetTotalTime(ulong battleId, int time) => BattleLibrary.SetTotalTime(battleId, time);

    public static void Do_RemoveBattle(ulong battleId) => BattleLibrary.RemoveBattle(battleId);

    public static void Do_SetDefenderHomeSize(ulong battleId, int homeSize, int homeDis) => BattleLibrary.SetDefenderHomeSize(battleId, homeSize, homeDis);

    public static void Do_AddPlayerArg(ulong battleId, in PlayerArg arg) => BattleLibrary.AddPlayerArg(battleId, in arg);

    public static void Do_AddPlayerRaceAuraArg(ulong battleId, in PlayerRaceAuraBuff arg) => BattleLibrary.AddPlayerRaceAuraArg(battleId, in arg);

    public static int Do_GetPlayerId(ulong battleId, long id) => BattleLibrary.GetPlayerId(battleId, id);

    public static void Do_AddCreateEntityArg(ulong battleId, in EntityArg arg) => BattleLibrary.AddCreateEntityArg(battleId, in arg);

    public static void Do_AddArmyArg(ulong battleId, in ArmyArg arg) => BattleLibrary.AddArmyArg(battleId, in arg);

    public static void Do_StationArmies(ulong battleId, long id, IReadOnlyDictionary<int, int> bases) => BattleLibrary.StationArmies(battleId, id, bases);

    public static void Do_AddSoliderArg(ulong battleId, in SoliderArg arg) => BattleLibrary.AddSoliderArg(battleId, in arg);

    public static void Do_AddHeroConfig(ulong battleId, in HeroConfigArg arg) => BattleLibrary.AddHeroConfig(battleId, in arg);

    public static bool Do_IsExistHeroConfig(ulong battleId, int id, int star) => BattleLibrary.IsExistHeroConfig(battleId, id, star);

    public static void Do_AddSkillArg(ulong battleId, in SkillArg arg) => BattleLibrary.AddSkillArg(battleId, in arg);

    public static bool Do_IsExistSkillArg(ulong battleId, int id) => BattleLibrary.IsExistSkillArg(battleId, id);

    public static void Do_AddBuffArg(ulong battleId, in BuffArg arg) => BattleLibrary.AddBuffArg(battleId, in arg);

    public static bool Do_IsExistBuffArg(ulong battleId, int id) => BattleLibrary.IsExistBuffArg(battleId, id);

    public static void Do_AddSummonInfoArg(ulong battleId, in SummonArg arg) => BattleLibrary.AddSummonInfoArg(battleId, in arg);

    public static bool Do_IsExistSummonArg(ulong battleId, int id) => BattleLibrary.IsExistSummonArg(battleId, id);

    public static void Do_PlayerOperationArg(ulong battleId, in OperationArg arg) => BattleLibrary.PlayerOperationArg(battleId, in arg);

    public static void Do_AddPlayerHandhookArg(ulong battleId, int playerId, in PlayerHandhookArg arg) => BattleLibrary.AddPlayerHandhookArg(battleId, playerId, in arg);

    public static void Do_AddRaceHandhookArg(ulong battleId, int id, in RaceHandhookArg arg) => BattleLibrary.AddRaceHandhookArg(battleId, id, in arg);

    public static void Do_PlayerRequestStart(ulong battleId, long id, int fps) => BattleLibrary.PlayerRequestStart(battleId, id, fps);

    public static void Do_StartBattle(ulong battleId) => BattleLibrary.StartBattle(battleId);

    public static void Do_ChangePlayerDir(ulong battleId, int id, int dir) => BattleLibrary.ChangePlayerDir(battleId, id, dir);

    public static void Do_ChangePlayerAngle(ulong battleId, int id, int angle) => BattleLibrary.ChangePlayerAngle(battleId, id, angle);

    public static void Do_ClientProcess(ulong battleId, int deltaTime) => BattleLibrary.ClientProcess(battleId, deltaTime);

    public static void Do_SetLogicCallBack(LogicCallBack callBack) => BattleLibrary.SetLogicCallBack(callBack);

    public static bool Do_QuitBattle(ulong battleId, long playerId) => BattleLibrary.QuitBattle(battleId, playerId);

    public static void Do_GetStatisticsData(ulong battleId) => BattleLibrary.GetStatisticsData(battleId);

    public static void Do_AddCacheRaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent) => BattleLibrary.AddCacheRaceDamageArg(battleId, race, targetRace, damagePercent);
}

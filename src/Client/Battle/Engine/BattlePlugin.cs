using Vantor.BattleEngine;

namespace Vantor.Battle;

/// <summary>Passes the client's calls on to the battle rules. Each method calls its counterpart in <see cref="BattleLibrary"/>.</summary>
/// <remarks>Each player has two ids: the user id, which is a long, and a number in the battle, which is an int.</remarks>
public static partial class BattlePlugin
{
    /// <param name="type">The kind of battle, an <see cref="E_CombatType"/>.</param>
    /// <param name="curPlayerId">Not used.</param>
    /// <param name="exId">Any number. It is passed to the callback with each message of the battle.</param>
    /// <param name="random">The seed of all random decisions.</param>
    /// <param name="width">Width of the field in cells.</param>
    /// <param name="height">Height of the field in cells.</param>
    public static void Do_CreateBattle(ulong battleId, short type, int curPlayerId, int exId, int random, int width, int height) => BattleLibrary.CreateBattle(battleId, type, curPlayerId, exId, random, width, height);

    /// <param name="time">Milliseconds for the battle, or for each of its rounds.</param>
    public static void Do_SetTotalTime(ulong battleId, int time) => BattleLibrary.SetTotalTime(battleId, time);

    public static void Do_RemoveBattle(ulong battleId) => BattleLibrary.RemoveBattle(battleId);

    /// <summary>Sets the size of the defender's island, and its distance from the attackers' islands before they fly in.</summary>
    /// <param name="homeSize">Side length, in cells, of the square in which the defender can build.</param>
    /// <param name="homeDis">Number of cells between the defender's square and that of an attacker.</param>
    public static void Do_SetDefenderHomeSize(ulong battleId, int homeSize, int homeDis) => BattleLibrary.SetDefenderHomeSize(battleId, homeSize, homeDis);

    public static void Do_AddPlayerArg(ulong battleId, in PlayerArg arg) => BattleLibrary.AddPlayerArg(battleId, in arg);

    /// <summary>Sets the buffs that a player's heroes have because of their races.</summary>
    public static void Do_AddPlayerRaceAuraArg(ulong battleId, in PlayerRaceAuraBuff arg) => BattleLibrary.AddPlayerRaceAuraArg(battleId, in arg);

    /// <summary>Returns a player's number in the battle; 0 if the player isn't there.</summary>
    /// <param name="id">User id of the player.</param>
    public static int Do_GetPlayerId(ulong battleId, long id) => BattleLibrary.GetPlayerId(battleId, id);

    /// <summary>Adds a building, which appears together with its player.</summary>
    public static void Do_AddCreateEntityArg(ulong battleId, in EntityArg arg) => BattleLibrary.AddCreateEntityArg(battleId, in arg);

    public static void Do_AddArmyArg(ulong battleId, in ArmyArg arg) => BattleLibrary.AddArmyArg(battleId, in arg);

    /// <summary>Sets which armies of a player fight, and where they are stationed.</summary>
    /// <param name="buildingIds">For each army id, the id of the building where the army is stationed. Armies that aren't listed stay away.</param>
    public static void Do_StationArmies(ulong battleId, long id, IReadOnlyDictionary<int, int> buildingIds) => BattleLibrary.StationArmies(battleId, id, buildingIds);

    /// <summary>Adds soldiers who defend a building.</summary>
    public static void Do_AddSoliderArg(ulong battleId, in SoliderArg arg) => BattleLibrary.AddSoliderArg(battleId, in arg);

    public static void Do_AddHeroConfig(ulong battleId, in HeroConfigArg arg) => BattleLibrary.AddHeroConfig(battleId, in arg);

    public static bool Do_IsExistHeroConfig(ulong battleId, int id, int star) => BattleLibrary.IsExistHeroConfig(battleId, id, star);

    public static void Do_AddSkillArg(ulong battleId, in SkillArg arg) => BattleLibrary.AddSkillArg(battleId, in arg);

    public static bool Do_IsExistSkillArg(ulong battleId, int id) => BattleLibrary.IsExistSkillArg(battleId, id);

    public static void Do_AddBuffArg(ulong battleId, in BuffArg arg) => BattleLibrary.AddBuffArg(battleId, in arg);

    public static bool Do_IsExistBuffArg(ulong battleId, int id) => BattleLibrary.IsExistBuffArg(battleId, id);

    public static void Do_AddSummonInfoArg(ulong battleId, in SummonArg arg) => BattleLibrary.AddSummonInfoArg(battleId, in arg);

    public static bool Do_IsExistSummonArg(ulong battleId, int id) => BattleLibrary.IsExistSummonArg(battleId, id);

    /// <summary>Passes on what a player does, such as sending a hero.</summary>
    public static void Do_PlayerOperationArg(ulong battleId, in OperationArg arg) => BattleLibrary.PlayerOperationArg(battleId, in arg);

    /// <summary>Sets the bonuses that a player's hero handbook gives to all of the player's heroes, soldiers and summoned units.</summary>
    public static void Do_AddPlayerHandhookArg(ulong battleId, int playerId, in PlayerHandhookArg arg) => BattleLibrary.AddPlayerHandhookArg(battleId, playerId, in arg);

    /// <summary>Adds a hero's bonuses from the player's hero handbook. Must be called right after the hero's army was added.</summary>
    /// <param name="id">Id of the hero in the hero table.</param>
    public static void Do_AddRaceHandhookArg(ulong battleId, int id, in RaceHandhookArg arg) => BattleLibrary.AddRaceHandhookArg(battleId, id, in arg);

    /// <summary>Makes a player's island fly towards the others. In a showdown, which has no islands, brings in the player's heroes instead.</summary>
    /// <param name="fps">The logic frame in which this happens.</param>
    public static void Do_PlayerRequestStart(ulong battleId, long id, int fps) => BattleLibrary.PlayerRequestStart(battleId, id, fps);

    public static void Do_StartBattle(ulong battleId) => BattleLibrary.StartBattle(battleId);

    /// <summary>Moves a player's island to another side of the field.</summary>
    /// <param name="dir">An <see cref="E_Direction"/>.</param>
    public static void Do_ChangePlayerDir(ulong battleId, int id, int dir) => BattleLibrary.ChangePlayerDir(battleId, id, dir);

    /// <summary>Turns a player's island.</summary>
    /// <param name="angle">Degrees by which the island turns to the left; a multiple of 90.</param>
    public static void Do_ChangePlayerAngle(ulong battleId, int id, int angle) => BattleLibrary.ChangePlayerAngle(battleId, id, angle);

    /// <summary>Computes the next logic frame.</summary>
    /// <param name="deltaTime">Length of the frame in milliseconds.</param>
    public static void Do_ClientProcess(ulong battleId, int deltaTime) => BattleLibrary.ClientProcess(battleId, deltaTime);

    /// <summary>Sets the method that receives the messages of all battles.</summary>
    public static void Do_SetLogicCallBack(LogicCallBack callBack) => BattleLibrary.SetLogicCallBack(callBack);

    /// <summary>
    /// Destroys a player's island. After that, the server decides who wins, not the battle rules. Returns false if the island can't be destroyed.
    /// </summary>
    /// <param name="playerId">User id of the player.</param>
    public static bool Do_QuitBattle(ulong battleId, long playerId) => BattleLibrary.QuitBattle(battleId, playerId);

    /// <summary>Asks for the damage that players have done to cores so far. A message brings the answer.</summary>
    public static void Do_GetStatisticsData(ulong battleId) => BattleLibrary.GetStatisticsData(battleId);

    /// <param name="damagePercent">Damage that the race does to the target race. Despite the name, in ten-thousandths of the normal damage.</param>
    public static void Do_AddCacheRaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent) => BattleLibrary.AddCacheRaceDamageArg(battleId, race, targetRace, damagePercent);
}

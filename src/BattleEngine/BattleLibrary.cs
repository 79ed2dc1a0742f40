using System.Collections.Concurrent;
using System.Collections.Immutable;

namespace Vantor.BattleEngine;

/// <summary>Receives the messages of the battle rules, while a method of <see cref="BattleLibrary"/> runs.</summary>
/// <param name="exId">The number that was passed to <see cref="BattleLibrary.CreateBattle"/>.</param>
/// <param name="msgId">Kind of the message, a <see cref="BMsgTypes"/>.</param>
/// <param name="message">The bytes of the message's struct, such as <see cref="BMSG_ENTITY_MOVE"/>.</param>
public delegate void LogicCallBack(ulong battleId, int exId, int msgId, ReadOnlySpan<byte> message);

/// <summary>
/// The interface of the battle rules. The same calls in the same order give the same messages on every device. Players are
/// identified by their user id (a long) or their number in the battle (an int). Several threads can compute different battles
/// at the same time.
/// </summary>
public static partial class BattleLibrary
{
    /// <summary>Ids of buffs that every hero has. Those that the client hasn't defined with <see cref="AddBuffArg"/> are left out.</summary>
    public static readonly ImmutableArray<int> HeroBuffs = [9000100, 9000101];

    private static readonly ConcurrentDictionary<ulong, Battle> _battles = [];

    /// <param name="type">The value of the client's <c>E_CombatType</c>.</param>
    /// <param name="curPlayerId">Not used.</param>
    /// <param name="exId">Any number. It is passed to the callback with each message of the battle.</param>
    /// <param name="random">The seed of all random decisions.</param>
    /// <param name="width">Width of the field in cells.</param>
    /// <param name="height">Height of the field in cells.</param>
    public static void CreateBattle(ulong battleId, short type, int curPlayerId, int exId, int random, int width, int height) =>
        _battles[battleId] = new Battle(battleId, type, exId, random, width, height);

    /// <param name="time">Milliseconds for the battle, or for each of its rounds.</param>
    public static void SetTotalTime(ulong battleId, int time) => Find(battleId)?.Outcome.SetTime(time);

    public static void RemoveBattle(ulong battleId) => _battles.TryRemove(battleId, out _);

    /// <summary>Sets the size of the defender's island, and its distance from the attackers' islands before they fly in.</summary>
    /// <param name="homeSize">
    /// Side length, in cells, of the square in which the defender can build. In some battles, the square is the whole island.
    /// </param>
    /// <param name="homeDis">Number of cells between the defender's square and that of an attacker.</param>
    public static void SetDefenderHomeSize(ulong battleId, int homeSize, int homeDis) => Find(battleId)?.Islands.SetMiddleIsland(homeSize, homeDis);

    /// <summary>Adds a player. The player's armies and buildings have to be added before.</summary>
    public static void AddPlayerArg(ulong battleId, in PlayerArg arg) => Find(battleId)?.Add(new Player(arg));

    /// <summary>Sets the buffs that a player's heroes have because of their races.</summary>
    public static void AddPlayerRaceAuraArg(ulong battleId, in PlayerRaceAuraBuff arg) =>
        Find(battleId)?.FindUser(arg.playerId)?.SetAuras(((ReadOnlySpan<int>)arg.raceAuraBuffIds)[..Math.Clamp(arg.raceAuraBuffNum, 0, Player.MaxAuras)]);

    /// <summary>Returns the player's number in the battle; 0 if the player isn't there.</summary>
    public static int GetPlayerId(ulong battleId, long id) => Find(battleId)?.FindUser(id)?.Id ?? 0;

    /// <summary>Adds a building.</summary>
    public static void AddCreateEntityArg(ulong battleId, in EntityArg arg) => Find(battleId)?.Deployment.Add(arg);

    /// <summary>Adds a hero's army.</summary>
    public static void AddArmyArg(ulong battleId, in ArmyArg arg) => Find(battleId)?.Deployment.Add(arg);

    /// <summary>Sets which armies of a player fight, and where they are stationed. Has to be called before the player's island sets out.</summary>
    /// <param name="buildingIds">For each army id, the id of the building where the army is stationed. Armies that aren't listed stay away.</param>
    public static void StationArmies(ulong battleId, long id, IReadOnlyDictionary<int, int> buildingIds)
    {
        if (Find(battleId)?.FindUser(id) is { } player)
        {
            Deployment.StationArmies(player, buildingIds);
        }
    }

    /// <summary>Adds soldiers who defend a building.</summary>
    public static void AddSoliderArg(ulong battleId, in SoliderArg arg) => Find(battleId)?.Deployment.Add(arg);

    public static void AddHeroConfig(ulong battleId, in HeroConfigArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistHeroConfig(ulong battleId, int id, int star) => Find(battleId)?.Definitions.Hero(id, star) != null;

    public static void AddSkillArg(ulong battleId, in SkillArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistSkillArg(ulong battleId, int id) => Find(battleId)?.Definitions.Skill(id) != null;

    public static void AddBuffArg(ulong battleId, in BuffArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistBuffArg(ulong battleId, int id) => Find(battleId)?.Definitions.Buff(id) != null;

    public static void AddSummonInfoArg(ulong battleId, in SummonArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistSummonArg(ulong battleId, int id) => Find(battleId)?.Definitions.Summon(id) != null;

    /// <summary>Adds a player's order to send an army onto the field, or to give up.</summary>
    public static void PlayerOperationArg(ulong battleId, in OperationArg arg) => Find(battleId)?.AddOrder(arg);

    /// <summary>Sets the bonuses that a player's hero handbook gives to all of the player's heroes, soldiers and summoned units.</summary>
    public static void AddPlayerHandhookArg(ulong battleId, int playerId, in PlayerHandhookArg arg)
    {
        if (Find(battleId)?.FindPlayer(playerId) is { } player)
        {
            player.Handbook = arg;
        }
    }

    /// <summary>Adds a hero's bonuses from the handbook. Has to be called right after the hero's army was added.</summary>
    /// <param name="id">Id in the hero table.</param>
    public static void AddRaceHandhookArg(ulong battleId, int id, in RaceHandhookArg arg) => Find(battleId)?.Deployment.Add(id, arg);

    /// <summary>Makes a player's island fly towards the others in the given frame. In a showdown, brings in the player's heroes instead.</summary>
    public static void PlayerRequestStart(ulong battleId, long id, int fps)
    {
        if (Find(battleId)?.FindUser(id) is { } player)
        {
            player.StartFrame = Math.Max(0, fps);
        }
    }

    /// <summary>Starts the battle. From now on, each call of <see cref="ClientProcess"/> runs a frame, beginning with frame 0.</summary>
    public static void StartBattle(ulong battleId) => Find(battleId)?.Start();

    /// <summary>Moves a player's island to another side of the field. Has no effect once the island has set out.</summary>
    /// <param name="dir">A <see cref="Side"/>.</param>
    public static void ChangePlayerDir(ulong battleId, int id, int dir)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(id) is { } player)
        {
            battle.Islands.ChangeSide(player, (Side)dir);
        }
    }

    /// <summary>Turns a player's island. Has no effect once the island has set out.</summary>
    /// <param name="angle">Degrees by which the island turns to the left; a multiple of 90.</param>
    public static void ChangePlayerAngle(ulong battleId, int id, int angle)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(id) is { } player)
        {
            battle.Islands.Turn(player, angle / 90);
        }
    }

    /// <param name="deltaTime">Length of the frame in milliseconds.</param>
    public static void ClientProcess(ulong battleId, int deltaTime) => Find(battleId)?.Run(deltaTime);

    /// <summary>Sets the callback that receives the messages of all battles.</summary>
    public static void SetLogicCallBack(LogicCallBack callBack) => Reports.CallBack = callBack;

    /// <summary>
    /// Destroys a player's island with everything on it. After that, the battle rules report no winner. Returns false if no island falls.
    /// </summary>
    /// <param name="playerId">The player's user id.</param>
    public static bool QuitBattle(ulong battleId, long playerId)
    {
        if (Find(battleId) is not { Outcome.IsTimeUp: false } battle || battle.FindUser(playerId) is not { } player)
        {
            return false;
        }
        battle.Outcome.StopDeciding(); // the client only calls this when it ends the battle, and the server decides who has won
        return battle.Islands.Destroy(player);
    }

    /// <summary>Sends a message with the damage that players have done to cores so far.</summary>
    public static void GetStatisticsData(ulong battleId) => Find(battleId)?.Outcome.SendStatistics();

    /// <param name="damagePercent">Damage that the race does to the target race. Despite the name, in ten-thousandths of the normal damage.</param>
    public static void AddCacheRaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent) =>
        Find(battleId)?.Definitions.SetRaceDamage(race, targetRace, damagePercent);

    internal static Battle? Find(ulong battleId) => _battles.GetValueOrDefault(battleId);
}

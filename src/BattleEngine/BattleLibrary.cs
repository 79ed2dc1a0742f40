using System.Collections.Immutable;

namespace Vantor.BattleEngine;

/// <summary>Called within the engine's own calls. The message has the layout of its record, and is gone after the call.</summary>
public delegate void LogicCallBack(ulong battleId, int exId, int msgId, ReadOnlySpan<byte> message);

/// <summary>
/// The engine's door: battles by their id. The same calls in the same order bring the same messages, on every machine.
/// </summary>
public static class BattleLibrary
{
    /// <summary>Buffs that every hero army has, when the game has described them.</summary>
    public static readonly ImmutableArray<int> HeroBuffs = [9000100, 9000101];

    private static readonly Dictionary<ulong, Battle> _battles = [];

    public static void CreateBattle(ulong battleId, short type, int curPlayerId, int exId, int random, int width, int height) =>
        _battles[battleId] = new Battle(battleId, type, exId, random, width, height);

    /// <param name="time">Milliseconds.</param>
    public static void SetTotalTime(ulong battleId, int time) => Find(battleId)?.Outcome.SetTime(time);

    public static void RemoveBattle(ulong battleId) => _battles.Remove(battleId);

    /// <summary>The battle stays, and everything in it can be told anew.</summary>
    public static void ClearBattleData(ulong battleId)
    {
        if (Find(battleId) is { } battle)
        {
            _battles[battleId] = battle.Cleared();
        }
    }

    public static void SetDefenderHomeSize(ulong battleId, int homeSize, int homeDis) => Find(battleId)?.Homes.SetMiddle(homeSize, homeDis);

    /// <summary>After the player's armies and buildings.</summary>
    public static void AddPlayerArg(ulong battleId, in PlayerArg arg) => Find(battleId)?.Players.Add(new Player(arg));

    public static void AddPlayerRaceAuraArg(ulong battleId, in PlayerRaceAuraBuff arg) =>
        Find(battleId)?.FindUser(arg.playerId)?.SetAuras(((ReadOnlySpan<int>)arg.raceAuraBuffIds)[..Math.Clamp(arg.raceAuraBuffNum, 0, 8)]);

    /// <returns>0 for someone who isn't in this battle.</returns>
    public static int GetPlayerId(ulong battleId, long id) => Find(battleId)?.FindUser(id)?.Id ?? 0;

    public static void AddCreateEntityArg(ulong battleId, in EntityArg arg) => Find(battleId)?.Recruits.Add(arg);

    public static void AddArmyArg(ulong battleId, in ArmyArg arg) => Find(battleId)?.Recruits.Add(arg);

    /// <summary>The player has chosen who fights, and where. To be called before he sets out.</summary>
    /// <param name="bases">By army: the building at which it enters. All others stay away.</param>
    public static void StationArmies(ulong battleId, long id, IReadOnlyDictionary<int, int> bases)
    {
        if (Find(battleId)?.FindUser(id) is { } player)
        {
            Recruits.Station(player, bases);
        }
    }

    public static void AddSoliderArg(ulong battleId, in SoliderArg arg) => Find(battleId)?.Recruits.Add(arg);

    public static void AddHeroConfig(ulong battleId, in HeroConfigArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistHeroConfig(ulong battleId, int id, int star) => Find(battleId)?.Definitions.Hero(id, star) != null;

    /// <summary>Someone who defends himself has come (1) or gone (0): his heroes wait for his word, or enter on their own.</summary>
    public static void ChangeArmyCreateType(ulong battleId, int playerId, short type)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(playerId) is { } player)
        {
            battle.Recruits.ChangeLead(player, type);
        }
    }

    public static void AddSkillArg(ulong battleId, in SkillArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistSkillArg(ulong battleId, int id) => Find(battleId)?.Definitions.Skill(id) != null;

    public static void AddBuffArg(ulong battleId, in BuffArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistBuffArg(ulong battleId, int id) => Find(battleId)?.Definitions.Buff(id) != null;

    public static void AddSummonInfoArg(ulong battleId, in SummonArg arg) => Find(battleId)?.Definitions.Add(arg);

    public static bool IsExistSummonArg(ulong battleId, int id) => Find(battleId)?.Definitions.Summon(id) != null;

    public static void PlayerOperationArg(ulong battleId, in OperationArg arg) => Find(battleId)?.Order(arg);

    public static void RecordPlayerOperationArg(ulong battleId, in OperationArg arg) => Find(battleId)?.Order(arg);

    public static void AddPlayerHandhookArg(ulong battleId, int playerId, in PlayerHandhookArg arg)
    {
        if (Find(battleId)?.FindPlayer(playerId) is { } player)
        {
            player.Handbook = arg;
        }
    }

    /// <summary>Right after the hero's army.</summary>
    public static void AddRaceHandhookArg(ulong battleId, int id, in RaceHandhookArg arg) => Find(battleId)?.Recruits.Add(id, arg);

    /// <summary>The player's home sets out at this frame, or at once when it has passed.</summary>
    public static void PlayerRequestStart(ulong battleId, long id, int fps)
    {
        if (Find(battleId)?.FindUser(id) is { } player)
        {
            player.StartFrame = Math.Max(0, fps);
        }
    }

    /// <summary>From now on every <see cref="ClientProcess"/> is a frame, the first of them frame 0.</summary>
    public static void StartBattle(ulong battleId) => Find(battleId)?.Start();

    public static void ChangePlayerDir(ulong battleId, int id, int dir)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(id) is { } player)
        {
            battle.Homes.ChangeSide(player, (Side)dir);
        }
    }

    /// <param name="angle">By how much his home turns to the left, a multiple of 90.</param>
    public static void ChangePlayerAngle(ulong battleId, int id, int angle)
    {
        if (Find(battleId) is { } battle && battle.FindPlayer(id) is { } player)
        {
            battle.Homes.Turn(player, angle / 90);
        }
    }

    /// <summary>A frame as long as the game's clock makes it.</summary>
    public static void Process(ulong battleId) => Find(battleId)?.Run();

    /// <param name="deltaTime">Milliseconds.</param>
    public static void ClientProcess(ulong battleId, int deltaTime) => Find(battleId)?.Run(deltaTime);

    public static void SetLogicCallBack(LogicCallBack callBack) => Reports.CallBack = callBack;

    /// <summary>His home falls with all that stands on it.</summary>
    /// <returns>False for someone who isn't there, or no more, and when time is up: nobody has lost his home then.</returns>
    public static bool QuitBattle(ulong battleId, long playerId)
    {
        if (Find(battleId) is not { Outcome.IsTimeUp: false } battle || battle.FindUser(playerId) is not { } player)
        {
            return false;
        }
        battle.Outcome.Close();
        return battle.Homes.Destroy(player);
    }

    public static void GetStatisticsData(ulong battleId) => Find(battleId)?.Outcome.TellStatistics();

    public static void AddCacheRaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent) =>
        Find(battleId)?.Definitions.SetRaceDamage(race, targetRace, damagePercent);

    internal static Battle? Find(ulong battleId) => _battles.GetValueOrDefault(battleId);
}

namespace Vantor.BattleEngine;

/// <summary>Called within the engine's own calls. The message has the layout of its record, and is gone after the call.</summary>
public delegate void LogicCallBack(ulong battleId, int exId, int msgId, ReadOnlySpan<byte> message);

/// <summary>
/// The engine's door: battles by their id. The same calls in the same order bring the same messages, on every machine.
/// </summary>
public static class BattleLibrary
{
    public static void CreateBattle(ulong battleId, short type, int curPlayerId, int exId, int random, int width, int height)
    {
    }

    public static void SetTotalTime(ulong battleId, int time)
    {
    }

    public static void RemoveBattle(ulong battleId)
    {
    }

    public static void SetDefenderHomeSize(ulong battleId, int homeSize, int homeDis)
    {
    }

    public static void AddPlayerArg(ulong battleId, in PlayerArg arg)
    {
    }

    public static void AddPlayerRaceAuraArg(ulong battleId, in PlayerRaceAuraBuff arg)
    {
    }

    public static int GetPlayerId(ulong battleId, long id) => 0;

    public static void AddCreateEntityArg(ulong battleId, in EntityArg arg)
    {
    }

    public static void AddArmyArg(ulong battleId, in ArmyArg arg)
    {
    }

    public static void AddSoliderArg(ulong battleId, in SoliderArg arg)
    {
    }

    public static void AddHeroConfig(ulong battleId, in HeroConfigArg arg)
    {
    }

    public static bool IsExistHeroConfig(ulong battleId, int id, int star) => false;

    public static void AddSkillArg(ulong battleId, in SkillArg arg)
    {
    }

    public static bool IsExistSkillArg(ulong battleId, int id) => false;

    public static void AddBuffArg(ulong battleId, in BuffArg arg)
    {
    }

    public static bool IsExistBuffArg(ulong battleId, int id) => false;

    public static void AddSummonInfoArg(ulong battleId, in SummonArg arg)
    {
    }

    public static bool IsExistSummonArg(ulong battleId, int id) => false;

    public static void PlayerOperationArg(ulong battleId, in OperationArg arg)
    {
    }

    public static void RecordPlayerOperationArg(ulong battleId, in OperationArg arg)
    {
    }

    public static void AddPlayerHandhookArg(ulong battleId, int playerId, in PlayerHandhookArg arg)
    {
    }

    public static void AddRaceHandhookArg(ulong battleId, int id, in RaceHandhookArg arg)
    {
    }

    public static void PlayerRequestStart(ulong battleId, long id, int fps)
    {
    }

    public static void StartBattle(ulong battleId)
    {
    }

    public static void ChangePlayerDir(ulong battleId, int id, int dir)
    {
    }

    public static void ChangePlayerAngle(ulong battleId, int id, int angle)
    {
    }

    public static void ClientProcess(ulong battleId, int deltaTime)
    {
    }

    public static void SetLogicCallBack(LogicCallBack callBack)
    {
    }

    public static bool QuitBattle(ulong battleId, long playerId) => false;

    public static void GetStatisticsData(ulong battleId)
    {
    }

    public static void AddCacheRaceDamageArg(ulong battleId, int race, int targetRace, int damagePercent)
    {
    }
}

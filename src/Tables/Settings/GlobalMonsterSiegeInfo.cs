namespace Vantor.Data.Scheme.Info;

/// <summary>Constants of the monster siege that don't come from a table. The game doesn't use all of them yet.</summary>
public static class GlobalMonsterSiegeInfo
{
    /// <summary>The second of the day at which the siege begins.</summary>
    public const int TimeValue1 = 21600;
    /// <summary>Not used yet.</summary>
    public const int AddValue = 50;
    /// <summary>Not used yet.</summary>
    public const int MinReduce = 0;
    /// <summary>Not used yet.</summary>
    public const int MaxReduce = 0;
    /// <summary>Items that any defeated monster can bring, as "item,chance;item,chance". The chances are out of 10000.</summary>
    public const string ExtraReward = "1202,500;1201,500";
    public const int ExtraDebuff = 1000;
    /// <summary>Range in which monsters appear, in cells.</summary>
    public const int MonsterRange1 = 75;
    /// <summary>Not used yet.</summary>
    public const int MonsterRange3 = 10000;
    /// <summary>Length of a short rest in seconds.</summary>
    public const int StopValue1 = 5;
    /// <summary>Length of a long rest in seconds.</summary>
    public const int StopValue2 = 15;
    /// <summary>The phases of the siege, separated by ";". Each phase consists of a value and its length in seconds.</summary>
    public const string PhaseValue = "1,85800";
    /// <summary>Not used yet.</summary>
    public const int Phase3WinValue = 99000;
    /// <summary>Not used yet.</summary>
    public const int Phase3LoseValue = 30000;
    /// <summary>Number of cells around players that are kept free.</summary>
    public const int PlayerRange = 5;
    /// <summary>Number of guards around a lord.</summary>
    public const string SurroundNum = "4";
    /// <summary>Not used yet.</summary>
    public const int AddValue2 = 100000;
    /// <summary>Not used yet.</summary>
    public const int AddValue3 = 3600;
    /// <summary>Not used yet.</summary>
    public const int AddValue4 = 0;
    /// <summary>Seconds before the siege at which players get the announcement, the reminder and the last call.</summary>
    public const string TimeValue2 = "86400,3600,300";
    /// <summary>Number of ranks in the ranking of players.</summary>
    public const int PersonalRank = 50;
    /// <summary>Number of ranks in the ranking of guilds.</summary>
    public const int GuildRank = 100;
    /// <summary>Number of defeated bosses per day for which a player gets rewards.</summary>
    public const int BossRewardNum = 3;
    /// <summary>Number of defeated lords per day for which a player gets rewards.</summary>
    public const int LordRewardNum = 1;
    /// <summary>Health of the core.</summary>
    public const int CoreHP = 1000000;
    /// <summary>Health of a tower.</summary>
    public const int TowerHP = 5000;
    /// <summary>Number of guards in the outer ring around a lord.</summary>
    public const int SurroundNum2 = 8;
    /// <summary>Ids of the items that are shown as rewards.</summary>
    public const string RewardShow = "1405,151,150";
    public const string StartTime = "0";
    /// <summary>Not used yet.</summary>
    public const string LordDamge1 = "9998,5;9997,2";
    /// <summary>Not used yet.</summary>
    public const string LordDamge2 = "9998,3;9997,2";
    /// <summary>Not used yet.</summary>
    public const string LordDamge3 = "9998,1;9997,2";
    /// <summary>Number of defeated monsters per day for which a player gets rewards.</summary>
    public const int MobRewardNum = 5;
    /// <summary>Not used yet.</summary>
    public const int MonsterTroop = 1;
}

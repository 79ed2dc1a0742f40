namespace Vantor.Data.Scheme.Info;

/// <summary>Numbers of the monster siege that no table changes.</summary>
public static class GlobalMonsterSiegeInfo
{
    public const int TimeValue1 = 21600;
    public const int AddValue = 50;
    public const int MinReduce = 0;
    public const int MaxReduce = 0;
    public const string ExtraReward = "1202,500;1201,500";
    public const int ExtraDebuff = 1000;
    public const int MonsterRange1 = 75;
    public const int MonsterRange3 = 10000;
    public const int StopValue1 = 5;
    public const int StopValue2 = 15;
    /// <summary>The phases, separated by ";": each a value and its length in seconds.</summary>
    public const string PhaseValue = "1,85800";
    public const int Phase3WinValue = 99000;
    public const int Phase3LoseValue = 30000;
    public const int PlayerRange = 5;
    public const string SurroundNum = "4";
    public const int AddValue2 = 100000;
    public const int AddValue3 = 3600;
    public const int AddValue4 = 0;
    public const string TimeValue2 = "86400,3600,300";
    public const int PersonalRank = 50;
    public const int GuildRank = 100;
    public const int BossRewardNum = 3;
    public const int LordRewardNum = 1;
    public const int CoreHP = 1000000;
    public const int TowerHP = 5000;
    public const int SurroundNum2 = 8;
    public const string RewardShow = "1405,151,150";
    public const string StartTime = "0";
    public const string LordDamge1 = "9998,5;9997,2";
    public const string LordDamge2 = "9998,3;9997,2";
    public const string LordDamge3 = "9998,1;9997,2";
    public const int MobRewardNum = 5;
    public const int MonsterTroop = 1;
}

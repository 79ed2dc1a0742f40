namespace Vantor.Data.Scheme.Info;

/// <summary>Numbers of the monster siege that no table changes.</summary>
public static class GlobalMonsterSiegeInfo
{
    /// <summary>Second of the day at which the siege opens.</summary>
    public const int TimeValue1 = 21600;
    /// <summary>Strength added.</summary>
    public const int AddValue = 50;
    /// <summary>Least reduction.</summary>
    public const int MinReduce = 0;
    /// <summary>Largest reduction.</summary>
    public const int MaxReduce = 0;
    /// <summary>Item, chance in 10000.</summary>
    public const string ExtraReward = "1202,500;1201,500";
    /// <summary>Weakening.</summary>
    public const int ExtraDebuff = 1000;
    /// <summary>Cells in which monsters appear.</summary>
    public const int MonsterRange1 = 75;
    /// <summary>Range of phase 3.</summary>
    public const int MonsterRange3 = 10000;
    /// <summary>Seconds of rest.</summary>
    public const int StopValue1 = 5;
    /// <summary>Seconds of rest, long.</summary>
    public const int StopValue2 = 15;
    /// <summary>The phases, separated by ";": each a value and its length in seconds.</summary>
    public const string PhaseValue = "1,85800";
    /// <summary>Score of a won phase 3.</summary>
    public const int Phase3WinValue = 99000;
    /// <summary>Score of a lost phase 3.</summary>
    public const int Phase3LoseValue = 30000;
    /// <summary>Cells kept free around players.</summary>
    public const int PlayerRange = 5;
    /// <summary>Guards around a lord.</summary>
    public const string SurroundNum = "4";
    /// <summary>Strength added, second step.</summary>
    public const int AddValue2 = 100000;
    /// <summary>Seconds between the steps.</summary>
    public const int AddValue3 = 3600;
    /// <summary>Strength added at the start.</summary>
    public const int AddValue4 = 0;
    /// <summary>Seconds: announcement, reminder, last call.</summary>
    public const string TimeValue2 = "86400,3600,300";
    /// <summary>Places in the player ranking.</summary>
    public const int PersonalRank = 50;
    /// <summary>Places in the guild ranking.</summary>
    public const int GuildRank = 100;
    /// <summary>Boss rewards each day.</summary>
    public const int BossRewardNum = 3;
    /// <summary>Lord rewards each day.</summary>
    public const int LordRewardNum = 1;
    /// <summary>Health of the core.</summary>
    public const int CoreHP = 1000000;
    /// <summary>Health of a tower.</summary>
    public const int TowerHP = 5000;
    /// <summary>Guards around a lord, outer ring.</summary>
    public const int SurroundNum2 = 8;
    /// <summary>Items shown.</summary>
    public const string RewardShow = "1405,151,150";
    public const string StartTime = "0";
    /// <summary>Damage to a lord, rank 1.</summary>
    public const string LordDamge1 = "9998,5;9997,2";
    /// <summary>Damage to a lord, rank 2.</summary>
    public const string LordDamge2 = "9998,3;9997,2";
    /// <summary>Damage to a lord, rank 3.</summary>
    public const string LordDamge3 = "9998,1;9997,2";
    /// <summary>Monster rewards each day.</summary>
    public const int MobRewardNum = 5;
    /// <summary>Troops of a monster.</summary>
    public const int MonsterTroop = 1;
}

namespace Vantor.Data.Scheme.Info;

/// <content>Values for later use, which nothing reads yet. The comments only interpret their names.</content>
public static partial class GlobalMonsterSiegeInfo
{
    /// <summary>Range in which monsters appear, in cells. It isn't known around what.</summary>
    public const int MonsterRange1 = 75;
    /// <summary>Distance from players within which no monsters appear, in cells.</summary>
    public const int PlayerRange = 5;
    /// <summary>Number of guards around a lord, the strongest kind of monster in the siege.</summary>
    public const string SurroundNum = "4";
    /// <summary>Another number of guards around a lord. It isn't known how it differs from <see cref="SurroundNum"/>.</summary>
    public const int SurroundNum2 = 8;
    /// <summary>Health of the core.</summary>
    public const int CoreHP = 1000000;
    /// <summary>Health of a tower.</summary>
    public const int TowerHP = 5000;
    /// <summary>Ids of the items that are shown as rewards.</summary>
    public const string RewardShow = "1405,151,150";

    // It isn't known what the following values mean.

    public const int StopValue1 = 5;
    public const int StopValue2 = 15;
    public const int AddValue = 50;
    public const int AddValue2 = 100000;
    public const int AddValue3 = 3600;
    public const int AddValue4 = 0;
    public const int MinReduce = 0;
    public const int MaxReduce = 0;
    public const int ExtraDebuff = 1000;
    public const int MonsterRange3 = 10000;
    public const int Phase3WinValue = 99000;
    public const int Phase3LoseValue = 30000;
    public const string StartTime = "0";
    public const string LordDamge1 = "9998,5;9997,2";
    public const string LordDamge2 = "9998,3;9997,2";
    public const string LordDamge3 = "9998,1;9997,2";
    public const int MonsterTroop = 1;
}

namespace Vantor.Data.Scheme.Info;

/// <summary>Settings that hold for the whole expedition: idle rewards, free and paid quick rewards.</summary>
[Table("ExpCommon.txt")]
public sealed class ExpCommonInfo
{
    public int MaxTime;
    public int TimeValue1;
    public int TimeValue2;
    public int TimeValue5;
    /// <summary>Seconds of income that one quick reward gives.</summary>
    public int TimeValue6;
    public int DailyFreeNum;
    /// <summary>Paid quick rewards a day.</summary>
    public int DailyPayNum;
    /// <summary>Gems for the first paid one of a day.</summary>
    public int PayCost;
    /// <summary>Gems more for each one after it.</summary>
    public int AddCost;
    public int ExpQuest;
    public int TimeValue3;
    public int ExpQuest2;
    public int TimeValue4;
    public int TreasureFlag1;
}

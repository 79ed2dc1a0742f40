namespace Vantor.Data.Scheme.Info;

/// <summary>Settings for the whole expedition: idle rewards, and free and paid quick rewards.</summary>
[Table("ExpCommon.txt")]
public sealed class ExpCommonInfo
{
    /// <summary>Maximum number of seconds for which idle rewards accumulate.</summary>
    public int MaxTime;
    [Unread] public int TimeValue1;
    [Unread] public int TimeValue2;
    [Unread] public int TimeValue5;
    /// <summary>A quick reward brings the idle rewards of this number of seconds.</summary>
    public int TimeValue6;
    /// <summary>Number of free quick rewards per day.</summary>
    public int DailyFreeNum;
    /// <summary>Maximum number of paid quick rewards per day.</summary>
    public int DailyPayNum;
    /// <summary>Price of the first paid quick reward of a day, in gems.</summary>
    public int PayCost;
    /// <summary>Gems by which the price rises with each paid quick reward of the day.</summary>
    public int AddCost;
    [Unread] public int ExpQuest;
    [Unread] public int TimeValue3;
    [Unread] public int ExpQuest2;
    [Unread] public int TimeValue4;
    [Unread] public int TreasureFlag1;
}

namespace Vantor.Data.Scheme.Info;

/// <summary>What triggers a special offer. The local servers only use the values 3 and 6 to 8.</summary>
public enum TrigerType
{
    None = 0,
    /// <summary>The player has won a stage of the expedition.</summary>
    KingExp = 1,
    /// <summary>The player has drawn a hero.</summary>
    ExtractHero = 2,
    /// <summary>The player has reached a level.</summary>
    LvUpgrade = 3,
    /// <summary>The player has completed a quest.</summary>
    TaskTriger = 4,
    /// <summary>The player has opened a box of the weekly quests.</summary>
    WeeklyBox = 5,
    /// <summary>The island's core has reached a level.</summary>
    CoreLvUpgrade = 6,
    /// <summary>The player lacks an item.</summary>
    ItemNotEnough = 7,
    /// <summary>The player lacks a resource.</summary>
    CurrencyNotEnough = 8,
}

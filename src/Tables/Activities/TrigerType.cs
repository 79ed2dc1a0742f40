namespace Vantor.Data.Scheme.Info;

/// <summary>The events that trigger the offer of a gift.</summary>
public enum TrigerType
{
    None = 0,
    KingExp = 1,
    ExtractHero = 2,
    LvUpgrade = 3,
    TaskTriger = 4,
    WeeklyBox = 5,
    CoreLvUpgrade = 6,
    ItemNotEnough = 7,
    CurrencyNotEnough = 8,
}

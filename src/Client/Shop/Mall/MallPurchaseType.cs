namespace Vantor.UI.Mall;

/// <summary>What the player is asked about before he buys it.</summary>
public enum MallPurchaseType
{
    MallRes = 0,
    MallToken = 1,
    MallDailyGift = 2,
    TypeCount = 3,
}

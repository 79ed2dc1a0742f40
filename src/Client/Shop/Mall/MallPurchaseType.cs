namespace Vantor.UI.Mall;

/// <summary>Kinds of purchases that the player has to confirm.</summary>
public enum MallPurchaseType
{
    MallRes = 0,
    MallToken = 1,
    MallDailyGift = 2,

    /// <summary>Number of the values above.</summary>
    TypeCount = 3,
}

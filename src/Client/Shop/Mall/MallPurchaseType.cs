namespace Vantor.UI.Mall;

/// <summary>Kinds of purchases for <see cref="MallItemTip"/>, which asks the player to confirm. Only <see cref="MallRes"/> is used.</summary>
public enum MallPurchaseType
{
    /// <summary>Gold or crystal for gems.</summary>
    MallRes = 0,

    /// <summary>Gems for money.</summary>
    MallToken = 1,

    MallDailyGift = 2,

    /// <summary>Number of the values above.</summary>
    TypeCount = 3,
}

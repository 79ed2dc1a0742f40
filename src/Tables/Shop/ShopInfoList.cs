namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the player levels at which the slots of each shop open.</summary>
[Table("ShopList.txt")]
public sealed class ShopInfoList
{
    /// <summary>Keyed by shop type.</summary>
    public Dictionary<int, ShopInfo> _List;
}

/// <summary>A shop, with the levels at which slots open.</summary>
public sealed class ShopInfo
{
    /// <summary>Keyed by the player's level, beginning with the highest one.</summary>
    public Dictionary<int, ShopLevelInfo> _List;
}

/// <summary>A level that opens further slots of a shop.</summary>
public sealed class ShopLevelInfo
{
    /// <summary>Number of slots that are open before the player reaches the level.</summary>
    public int Number;
}

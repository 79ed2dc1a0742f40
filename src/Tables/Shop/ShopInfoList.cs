namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the number of goods that each shop offers at each of its levels.</summary>
[Table("ShopList.txt")]
public sealed class ShopInfoList
{
    /// <summary>Keyed by shop type.</summary>
    public Dictionary<int, ShopInfo> _List;
}

/// <summary>A shop with its levels.</summary>
public sealed class ShopInfo
{
    /// <summary>Keyed by shop level.</summary>
    public Dictionary<int, ShopLevelInfo> _List;
}

/// <summary>What a shop offers at one level.</summary>
public sealed class ShopLevelInfo
{
    /// <summary>Number of goods that the shop offers.</summary>
    public int Number;
}

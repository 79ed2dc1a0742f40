namespace Vantor.Data.Scheme.Info;

/// <summary>How many goods each shop offers at each of its levels.</summary>
[Table("ShopList.txt")]
public sealed class ShopInfoList
{
    /// <summary>By shop type.</summary>
    public Dictionary<int, ShopInfo> _List;
}

public sealed class ShopInfo
{
    /// <summary>By shop level.</summary>
    public Dictionary<int, ShopLevelInfo> _List;
}

public sealed class ShopLevelInfo
{
    /// <summary>Goods on offer.</summary>
    public int Number;
}

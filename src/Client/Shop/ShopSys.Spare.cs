namespace Vantor.Sys.Shop;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ShopSys
{
    /// <inheritdoc cref="redPointFlag"/>
    public bool GetRedPointFlag() => redPointFlag;
}

namespace Vantor.Sys.Shop;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ShopSys
{
    /// <inheritdoc cref="redPointFlag"/>
    public bool GetRedPointFlag() => redPointFlag;
}

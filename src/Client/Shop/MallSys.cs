namespace Vantor.Sys.Mall;

/// <summary>The mall's offers. So far only which of them the player has bought before.</summary>
public sealed class MallSys : Sys_Singleton<MallSys>
{
    public List<int> PurchaseHistory { get; private set; } = [];

    public void InitPurchaseHistory(IEnumerable<int> rechargeIds) => PurchaseHistory = [.. rechargeIds];
}

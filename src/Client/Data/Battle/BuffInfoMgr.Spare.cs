namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuffInfoMgr
{
    /// <summary>Returns the field <c>baseEffect</c> of the buff table, which the game doesn't use.</summary>
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuffInfoMgr
{
    /// <summary>Returns the table's list of basic effects, which nothing uses.</summary>
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

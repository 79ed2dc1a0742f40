namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuffInfoMgr
{
    /// <summary>Returns the ids of the basic effects in the buff table.</summary>
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

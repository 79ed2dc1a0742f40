namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuffInfoMgr
{
    /// <summary>Returns a list of numbers from the buff table that have no effect.</summary>
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuffInfoMgr
{
    /// <summary>Returns a list of effect ids that the buff table contains beside the buffs. Nothing uses them.</summary>
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuffInfoMgr
{
    public List<int> GetBaseEftIds() => aBuffInfoList.baseEffect;
}

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroResonateInfoMgr
{
    /// <param name="index">Index of the seat, from 0. The seat must exist.</param>
    public ResSeatInfo GetResSeatInfo(int index) => _HeroResonateInfo.ResSeatInfoList[index];
}

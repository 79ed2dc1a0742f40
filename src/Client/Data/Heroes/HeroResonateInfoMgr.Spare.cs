namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroResonateInfoMgr
{
    /// <param name="index">From 0. There must be such a seat.</param>
    public ResSeatInfo GetResSeatInfo(int index) => _HeroResonateInfo.ResSeatInfoList[index];
}

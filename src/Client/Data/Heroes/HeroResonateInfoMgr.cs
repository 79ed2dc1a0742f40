namespace Vantor.Data.Scheme.Mgr;

/// <summary>The resonance crystal: its seats and their prices.</summary>
public sealed class HeroResonateInfoMgr
{
    public HeroResonateInfo _HeroResonateInfo = SchemeTable.Read<HeroResonateInfo>();

    public HeroResonateInfo GetHeroResonateInfo() => _HeroResonateInfo;

    /// <param name="index">From 0. There must be such a seat.</param>
    public ResSeatInfo GetResSeatInfo(int index) => _HeroResonateInfo.ResSeatInfoList[index];
}

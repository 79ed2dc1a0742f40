namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the resonance crystal: its slots and their prices.</summary>
public sealed partial class HeroResonateInfoMgr
{
    public HeroResonateInfo _HeroResonateInfo = SchemeTable.Read<HeroResonateInfo>();

    public HeroResonateInfo GetHeroResonateInfo() => _HeroResonateInfo;
}

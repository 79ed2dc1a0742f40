namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the improved skills that heroes get with more stars (ranks). It is only for display: battles use the table of heroes.</summary>
public sealed class RankEffectInfoMgr
{
    public HeroRankEffectInfoList _aInfo = SchemeTable.Read<HeroRankEffectInfoList>();

    /// <summary>Returns the skills that a hero gets with more stars, or null.</summary>
    public RankEffectInfoList? GetRankEffectInfoList(int HeroId) => _aInfo._List.GetValueOrDefault(HeroId);
}

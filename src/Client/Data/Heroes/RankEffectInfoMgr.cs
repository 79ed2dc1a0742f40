namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the improved skills that heroes get with their stars (ranks), as players see them. Battles use the table of heroes.</summary>
public sealed class RankEffectInfoMgr
{
    public HeroRankEffectInfoList _aInfo = SchemeTable.Read<HeroRankEffectInfoList>();

    /// <summary>Returns the skills that a hero gets with more stars, or null.</summary>
    public RankEffectInfoList? GetRankEffectInfoList(int HeroId) => _aInfo._List.GetValueOrDefault(HeroId);
}

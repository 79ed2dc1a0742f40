namespace Vantor.Data.Scheme.Mgr;

/// <summary>The better skills that ranks bring a hero.</summary>
public sealed class RankEffectInfoMgr
{
    public HeroRankEffectInfoList _aInfo = SchemeTable.Read<HeroRankEffectInfoList>();

    public RankEffectInfoList? GetRankEffectInfoList(int HeroId) => _aInfo._List.GetValueOrDefault(HeroId);
}

namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroInfoMgr
{
    public List<HeroBaseInfo>? GetSoliderList() => GetHeroInfoListByType(HeroType.HT_SOLIDER);

    public static RaceDamageInfo? GetRaceDamageInfo(byte race) => GetAllRaceDamageInfos()?.Find(info => info.Race == race);
}

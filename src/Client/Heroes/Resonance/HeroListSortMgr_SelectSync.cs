using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The player's heroes who may have a place in the resonance.</summary>
public sealed class HeroListSortMgr_SelectSync : HeroListSortMgr
{
    private List<SortHeroData>? HeroDataList;

    public override void Refresh() => HeroDataList = null;

    public override List<SortHeroData> GetHeroData()
    {
        HeroDataList ??=
        [
            .. HeroSys.GetInstance().GetHeroList().Where(static hero => HeroSyncSys.GetInstance().CanSync(hero.HeroId))
                .Select(static hero => new SortHeroData { aData = hero, aInfo = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, hero.Star)! }),
        ];
        HeroDataList.Sort(SortHeroDataList);
        return HeroDataList;
    }
}

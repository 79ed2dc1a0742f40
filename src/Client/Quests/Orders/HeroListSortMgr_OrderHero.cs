using Vantor.Sys.Hero;
using Vantor.Sys.Quest;
using Vantor.UI.Role;

namespace Vantor.UI.Quest;

/// <summary>Lists the heroes of a race who can be sent on a kingdom order, and sorts them.</summary>
public sealed class HeroListSortMgr_OrderHero : HeroListSortMgr
{
    private List<SortHeroData> HeroDataList = [];

    public override void Refresh() => HeroDataList = [];

    /// <summary>Returns the heroes that were listed last, without a new search; none after <see cref="Refresh"/>.</summary>
    public override List<SortHeroData> GetHeroData() => HeroDataList;

    /// <param name="chosenHeroes">Ids of the heroes in the other slots of the order. They are left out.</param>
    public List<SortHeroData> GetHeroData(byte race, IReadOnlyCollection<int> chosenHeroes)
    {
        var heroes = SchemeMgr.singleton.GetHeroInfoMgr();
        HeroDataList =
        [
            .. HeroSys.GetInstance().GetHeroList()
                .Where(hero => heroes.GetHeroBaseInfo(hero.HeroId)?.Race == race && !chosenHeroes.Contains(hero.HeroId) && !OrderQuestSys.GetInstance().HasOrder(hero.HeroId))
                .Select(hero => new SortHeroData { aData = hero, aInfo = heroes.GetHeroInfo(hero.HeroId, hero.Star)! }),
        ];
        SortHeroDataList(HeroDataList);
        return HeroDataList;
    }
}

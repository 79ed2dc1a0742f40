using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Lists the player's heroes, including guest heroes, who only stay for some days.</summary>
public class HeroListSortMgr_Owned : HeroListSortMgr
{
    private List<SortHeroData>? HeroDataList;

    /// <summary>Ids of buildings. The heroes who guard them are left out.</summary>
    public IReadOnlyCollection<int> BaseIds { get; set; } = [];

    public override void Refresh() => HeroDataList = null;

    public override List<SortHeroData> GetHeroData()
    {
        HeroDataList ??=
        [
            .. HeroSys.GetInstance().GetHeroList().Where(IsListed)
                .Select(static hero => new SortHeroData { aData = hero, aInfo = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(hero.HeroId, hero.Star)! }),
        ];
        SortHeroDataList(HeroDataList);
        return HeroDataList;
    }

    protected virtual bool IsListed(HeroData hero) => !BaseIds.Contains(hero.BaseId);
}

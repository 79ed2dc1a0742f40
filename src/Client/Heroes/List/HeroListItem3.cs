using Vantor.Sys.Hero;

namespace Vantor.UI.Compents.Hero;

/// <summary>The card of a hero that shows how far his next star is, in place of those that he has.</summary>
public sealed class HeroListItem3 : HeroListItem
{
    public override void ShowHero(HeroData hero, int index, bool isOnGuard = false)
    {
        base.ShowHero(hero, index, isOnGuard);
        var next = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.StartInfoList.ElementAtOrDefault(hero.Star);
        if (hero.IsOwned && next?.UpStarItem?.FirstOrDefault() is { } cost)
        {
            Controls.Get("Stars").SetActive(false);
            Controls.Get("GO_Fragments").SetActive(true);
            FragmentBar.Show(Controls.Get("GO_Fragments"), cost.ItemId, cost.ItemNum);
        }
    }
}

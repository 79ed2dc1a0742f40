using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Quest;

/// <summary>Fills the card of a hero in the panel where the player chooses the heroes for a kingdom order.</summary>
internal static class OrderHeroCard
{
    /// <param name="raceImage">Name of the image in which the race is shown.</param>
    public static void Show(ControlIndex controls, HeroData hero, string raceImage)
    {
        var icons = UIResourcesMgr.GetInstance();
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)!;
        controls.Get<Image>("Image_Hero").Sprite = icons.GetHeroIcon_Large(hero.HeroId);
        controls.Get<Image>("Image_Quality").Sprite = Theme.Current!.FindShape("card", $"q{info.Quality}");
        controls.Get<Image>(raceImage).Sprite = icons.GetHeroRaceIcon(info.Race);
        controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(hero.Star);
        controls.Get("Image_Limit").SetActive(hero.IsGuest);
    }
}

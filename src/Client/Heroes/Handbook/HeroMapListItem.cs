using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>A cell of <see cref="HeroMapListPanel"/>: a hero, and how much experience the hero's page has given the handbook.</summary>
public sealed class HeroMapListItem : SkinPart
{
    private int _HeroId;

    /// <summary>Raised when the player opens the hero's screen. The list then closes.</summary>
    public event Action? CloseEvent;

    /// <param name="Star">Number of stars; 0 if the player doesn't have the hero.</param>
    public void Show(int HeroId, int Star)
    {
        _HeroId = HeroId;
        var pages = SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapInfoList()._HeroMapList;
        var level = Math.Max(0, HeroMapSys.GetInstance().GetHeroMapLevel(HeroId)); // below 0 if the player doesn't have the hero
        var (card, picture) = (Controls.Get<Image>("Image_Back"), Controls.Get<Image>("Image_Hero"));
        card.Sprite = Theme.Current!.FindShape("card", $"q{SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(HeroId)!.Quality}");
        picture.Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(HeroId);
        card.SetGrey(level == 0);
        picture.SetGrey(level == 0);
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(Star);
        var experience = pages.GetValueOrDefault(HeroId)?.LevelList.Take(level).Sum(static pageLevel => pageLevel.MapNum) ?? 0;
        Controls.Get<Label>("Text_Exp").Text = $"{experience}";
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(ShowHero);

    private void ShowHero()
    {
        CloseEvent?.Invoke();
        UIMgr.instance.OpenPanel<HeroShowPanel>().ShowHero(
            HeroSys.GetInstance().GetHeroDataByHeroId(_HeroId) ?? new HeroData { HeroId = _HeroId, StatusId = HeroData.NothingCollected });
    }
}

using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>A hero who can guard a camp.</summary>
public sealed class GarrisonHero : SkinPart
{
    private int _hero;

    public event Action<int>? Pressed;

    /// <param name="isHere">He guards the chosen camp.</param>
    public void Show(HeroData hero, bool isOnGuard, bool isHere)
    {
        _hero = hero.HeroId;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId);
        Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero.HeroId);
        Controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(info?.Race ?? 0);
        Controls.Get<Label>("Text_Name").Text = info == null ? "" : Text(info.NameId);
        Controls.Get("GO_Guard").SetActive(isOnGuard);
        Controls.Get("GO_Selected").SetActive(isHere);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => Pressed?.Invoke(_hero));
}

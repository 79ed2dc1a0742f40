using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>A hero who can guard a camp.</summary>
public sealed class GarrisonHero : Component
{
    private int _hero;

    public event Action<int>? Pressed;

    /// <param name="isHere">He guards the chosen camp.</param>
    public void Show(HeroData hero, bool isOnGuard, bool isHere)
    {
        _hero = hero.HeroId;
        var controls = GetComponent<ControlIndex>()!;
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId);
        controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetHeroIcon_Middle(hero.HeroId);
        controls.Get<Image>("Image_Race").Sprite = UIResourcesMgr.GetInstance().GetHeroRaceIcon(info?.Race ?? 0);
        controls.Get<Label>("Text_Name").Text = info == null ? "" : GameStringMgr.GetInstance().GetGameString(info.NameId);
        controls.Get("GO_Guard").SetActive(isOnGuard);
        controls.Get("GO_Selected").SetActive(isHere);
    }

    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() => Pressed?.Invoke(_hero));
}

using Vantor.Controller.Sound;
using Vantor.Sys.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip about a new hero in the handbook, with the gains for the handbook, the player and the hero.</summary>
public sealed class ActivateTip : UIBase_Tips
{
    private const int _sound = 717;

    public event Action? Closed;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.ActivateTip_prefab;

    public override void OnCreate()
    {
        CloseAnimatonId = -1; // closes without an animation
        OnSurfaceClick("Button_Box", () => Close());
    }

    public void Show(int heroId)
    {
        var handbook = SchemeMgr.singleton.GetHeroMapMgr();
        var info = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId);
        if (HeroSys.GetInstance().GetHeroDataByHeroId(heroId) is not { } hero || info == null)
        {
            return;
        }
        Controls.Get<Label>("Text_Name").Text = Text(info.NameId);
        Controls.Get<Label>("Text_Exp").Text = $"+{handbook.GetHeroMapLevelInfo(heroId, 1)?.MapNum}"; // the handbook's experience
        Controls.Get<Label>("Text_Gem").Text = $"+{handbook.GetHeroMapInfoList().RewGem}";
        Controls.Get<Image>("Image_Hero").Sprite = HeroMapItem.PictureOf(heroId);
        var before = new HeroAttribute(hero.Clone(), HeroMapSys.GetInstance().Level); // Clone leaves out the hero's handbook page and its bonuses
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(hero), before, hidesUnchanged: true);
        SoundController.singleton.PlaySound(_sound, (SceneObject?)null);
    }

    public override void OnClosed()
    {
        base.OnClosed();
        Closed?.Invoke();
    }
}

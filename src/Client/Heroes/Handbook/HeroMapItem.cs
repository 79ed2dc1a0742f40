using Vantor.Sys.Hero;
using Vantor.UI.UIEffect;

namespace Vantor.UI.Role;

/// <summary>A hero on the handbook's main screen, <see cref="HeroMapPanel"/>. Heroes without a page are shown as shadows.</summary>
public sealed class HeroMapItem : SkinPart
{
    private const int _appearEffect = 20014;

    private int HeroId;

    /// <summary>Whether the player could add the hero's page at the last update.</summary>
    private bool LastActive;

    /// <summary>Returns the hero's large picture for the handbook.</summary>
    public static Sprite? PictureOf(int hero) => UIResourcesMgr_Base.GetIconFromPath("UI/Role/HeroMap/Icon/", $"{hero}.png");

    public void Show(int heroId)
    {
        LastActive &= HeroId == heroId; // false if the cell showed another hero before
        HeroId = heroId;
        var book = HeroMapSys.GetInstance();
        var level = book.GetHeroMapLevel(heroId); // 0 without a page, below 0 if the player doesn't have the hero
        var step = book.CanHeroUpgrade(heroId);
        var picture = Controls.Get<Image>("Image_Hero");
        picture.Sprite = PictureOf(heroId);
        picture.Color = level < 1 ? Color.Parse(level < 0 ? "#1B2340" : "#505050") : Color.White; // darkest if the player doesn't have the hero
        Controls.Get<Label>("Text_Name").Text = Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.NameId);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}{level}";
        Controls.Get("Text_Lv").SetActive(level > 0);
        Controls.Get("Image_New").SetActive(step == HeroMapSys.Step.Activate);
        Controls.Get("Image_Upgrade").SetActive(step == HeroMapSys.Step.Upgrade);
        var isPageNew = LastActive && step != HeroMapSys.Step.Activate;
        if (isPageNew)
        {
            Log.Info($"PalyEffect {_appearEffect}");
            UIEffectPlayer.GetInstance().PlayUIEffect(Owner, _appearEffect, AutoRelease: true);
        }
        LastActive = step == HeroMapSys.Step.Activate;
    }

    /// <summary>Makes only the hero's shape react to clicks, not the whole rectangle.</summary>
    protected override void Created()
    {
        GetComponent<Button>()!.Clicked.Add(OnClick);
        GetComponent<Graphic>()!.TakesTouches = false;
        var picture = Controls.Get<Image>("Image_Hero");
        picture.TakesTouches = picture.TakesTouchesByShape = true;
    }

    /// <summary>Opens the hero's page, or adds one if there is none.</summary>
    private void OnClick()
    {
        const int notYoursText = 20181;
        switch (HeroMapSys.GetInstance().GetHeroMapLevel(HeroId))
        {
            case < 0:
                Toast(notYoursText);
                break;
            case 0:
                HeroMapSys.GetInstance().RequestActivateMap(HeroId);
                break;
            default:
                UIMgr.instance.OpenPanel<HeroMapUpgradePanel>().Show(HeroId);
                break;
        }
    }
}

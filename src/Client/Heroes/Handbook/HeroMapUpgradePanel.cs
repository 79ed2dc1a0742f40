using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>A hero's page in the handbook: what its next level gives him, and what it takes.</summary>
public sealed class HeroMapUpgradePanel : UIBase_Info
{
    private UpgradeButton Btn_Upgrade = null!;
    private HeroData _hero = new();
    private bool _hasStars;

    /// <summary>The server hasn't answered yet.</summary>
    private bool _isWaiting;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapUpgradePanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade");
        Btn_Upgrade.SetGemstoneMode(true);
        Btn_Upgrade.OnUpgradeButtonClickEvent += Upgrade;
        this.Hear(SysMessageTypes.SMT_HeroMap_Upgrade, () =>
        {
            _isWaiting = false;
            ShowAtt();
        });
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ShowAtt);
    }

    public void Show(int heroId)
    {
        const int pageOf = 20170;
        _hero = HeroSys.GetInstance().GetHeroDataByHeroId(heroId)!;
        Controls.Get<Label>("Text_Panel_Title").Text = Text(pageOf, Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.NameId));
        ShowAtt();
    }

    private void ShowAtt()
    {
        var word = GameStringMgr.GetInstance().GetLv();
        var level = _hero.MapLevel;
        var next = SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(_hero.HeroId, level + 1);
        Controls.Get<Label>("Text_Level").Text = $"{word}{level}";
        foreach (var control in (string[])["Image_Upgrade", "Text_Level2", "Image_Exp", "Condition2", "GO_Upgrade"])
        {
            Controls.Get(control).SetActive(next != null);
        }
        Controls.Get("Text_Max").SetActive(next == null);
        if (next == null)
        {
            HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(_hero));
            return;
        }
        var after = _hero.Clone();
        after.MapLevel = (short)(level + 1);
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(after, HeroMapSys.GetInstance().Level), new HeroAttribute(_hero), hidesUnchanged: true);
        Controls.Get<Label>("Text_Level2").Text = $"{word}{level + 1}";
        Controls.Get<Label>("Text_Exp").Text = $"+{next.MapNum}";
        _hasStars = _hero.Star >= next.RankLv;
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(next.RankLv);
        Controls.Get<Label>("Text_Star").Text = $"{_hero.Star}/{next.RankLv}";
        Controls.Get<Label>("Text_Star").Color = _hasStars ? Color.White : Color.Parse("#FF7766");
        HeroCosts.Show(Btn_Upgrade, [(next.ItemId, next.ItemNum)], []);
    }

    private void Upgrade()
    {
        const int needsStars = 20180;
        if (!_hasStars)
        {
            Toast(needsStars);
        }
        else if (!_isWaiting && Btn_Upgrade.GetCondtion())
        {
            _isWaiting = true;
            HeroMapSys.GetInstance().RequestUpgrade(_hero.HeroId);
        }
    }
}

using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.Sys.Item;
using Vantor.UI.AcquisitionMode;
using Vantor.UI.Compents.Hero;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel in which the player upgrades a hero's page in the handbook.</summary>
public sealed class HeroMapUpgradePanel : UIBase_Info
{
    private HeroData _hero = new();

    /// <summary>Whether the hero has enough stars for the next level.</summary>
    private bool StarCondtion;

    /// <summary>The item that the next level costs. Count is the needed amount, Num the owned amount.</summary>
    private AcquisitionMode_ItemInfo _cost = new();

    private bool _isUpgradePending;

    /// <summary>Whether the player has enough items for the next level.</summary>
    private bool ItemCondtion => _cost.Num >= _cost.Count;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroMapUpgradePanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Upgrade", Upgrade);
        this.Hear(SysMessageTypes.SMT_HeroMap_Upgrade, () =>
        {
            _isUpgradePending = false;
            ShowAtt();
        });
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, ShowAtt);
    }

    public void Show(int heroId)
    {
        const int handbookOfHeroText = 20170;
        _hero = HeroSys.GetInstance().GetHeroDataByHeroId(heroId)!;
        Controls.Get<Label>("Text_Panel_Title").Text = Text(handbookOfHeroText, Text(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(heroId)!.NameId));
        ShowAtt();
    }

    /// <summary>Updates the panel: the hero's values, and what the page's next level brings and costs.</summary>
    private void ShowAtt()
    {
        var levelLabel = GameStringMgr.GetInstance().GetLv();
        var level = _hero.MapLevel;
        var next = SchemeMgr.singleton.GetHeroMapMgr().GetHeroMapLevelInfo(_hero.HeroId, level + 1);
        Controls.Get<Label>("Text_Level").Text = $"{levelLabel}{level}";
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
        var upgraded = _hero.Clone();
        upgraded.MapLevel = (short)(level + 1);
        var handbookLevel = HeroMapSys.GetInstance().Level;
        var after = new HeroAttribute(upgraded, handbookLevel);
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(_hero), after, hidesUnchanged: true); // also shows what the next level adds
        Controls.Get<Label>("Text_Level2").Text = $"{levelLabel}{level + 1}";
        Controls.Get<Label>("Text_Exp").Text = $"+{next.MapNum}"; // the handbook's experience
        ShowConditions(next);
    }

    private void ShowConditions(HeroMapLevelInfo next)
    {
        StarCondtion = _hero.Star >= next.RankLv;
        _cost = new() { GameItemId = next.ItemId, Count = next.ItemNum, Num = ItemSys.GetInstance().GetItemCount(next.ItemId) };
        Controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(next.RankLv);
        Controls.Get<Image>("Image_Item").Sprite = UIResourcesMgr.GetInstance().GetGoodsIcon(next.ItemId);
        Write("Text_Star", StarCondtion ? "1/1" : "0/1", StarCondtion);
        Write("Text_Item", $"{_cost.Num}/{_cost.Count}", ItemCondtion);
        Controls.Get<Image>("Btn_Upgrade").SetGrey(!StarCondtion || !ItemCondtion);
    }

    private void Write(string name, string text, bool isMet)
    {
        var label = Controls.Get<Label>(name);
        label.Text = text;
        label.Color = isMet ? Color.White : Color.Parse("#FF7766");
    }

    /// <summary>Upgrades the page, or shows what is missing. Checks the stars first, because the items are useless without them.</summary>
    private void Upgrade()
    {
        if (!StarCondtion)
        {
            Toast(SharedTexts.NeedsStars);
        }
        else if (!ItemCondtion)
        {
            UIMgr.instance.OpenPanel<AcquisitionModePanle>().Show([_cost], SelectedId: 0);
            Close();
        }
        else if (!_isUpgradePending)
        {
            _isUpgradePending = true;
            HeroMapSys.GetInstance().RequestUpgrade(_hero.HeroId);
        }
    }
}

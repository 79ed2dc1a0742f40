using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>The panel that resets a hero to level 1 and lists the refund.</summary>
public sealed class HeroResetPanel : UIBase_Info
{
    private const int _resetForGemsQuestionText = 20153;
    private const int _refundText = 20152;

    private UpgradeButton Btn_Upgrade = null!;
    private int _HeroId;
    private bool _isFree;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroResetPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(
            Text(_refundText), Controls.Get("Button_Info"), FixWidth: 300, horizontalFit: FitMode.Unconstrained));
        Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade2");
        Btn_Upgrade.OnUpgradeButtonClickEvent += OnReset;
    }

    public void ShowHero(HeroData hero)
    {
        _HeroId = hero.HeroId;
        Controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Level}";
        _isFree = hero.Level <= GlobalInfo.HeroFreeLv;
        Controls.Get("Text_Free").SetActive(_isFree);
        Btn_Upgrade.SetCondtion(0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Gem, _isFree ? 0 : GlobalInfo.HeroLvReset); // the price in gems
        Btn_Upgrade.SetCondtion(1, UpdateButton_ItemType.None, 0, 0); // hides the lines for a second and a third price
        Btn_Upgrade.SetCondtion(2, UpdateButton_ItemType.None, 0, 0);
        RewardCells.Show(Controls.Get("GO_Items"), RefundOf(hero));
    }

    /// <summary>Returns what the hero's levels have cost. A negative id stands for a resource, such as -1 for gold.</summary>
    public static List<QuestReward> RefundOf(HeroData hero)
    {
        var quality = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Quality ?? 0;
        return HeroLevels.RefundOf(SchemeMgr.singleton.GetHeroExpInfoMgr()._HeroExpInfoList, quality, hero.Level);
    }

    private void OnReset()
    {
        if (!Btn_Upgrade.GetCondtion())
        {
            Close(); // the button has already offered packs of gems, and this panel would cover the offer
        }
        else if (_isFree)
        {
            UpgradeCallback();
        }
        else
        {
            var question = Text(_resetForGemsQuestionText, GlobalInfo.HeroLvReset.ToString());
            MessagePanelMgr.GetInstance().Ask(question, UpgradeCallback);
        }
    }

    /// <summary>Resets the hero to level 1, and closes the panel. Despite the name, nothing is upgraded.</summary>
    private void UpgradeCallback()
    {
        HeroSys.GetInstance().ResetLevel(_HeroId);
        Close();
    }
}

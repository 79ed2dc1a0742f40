using Vantor.Net;
using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel of a hero's rune. A key opens the first rune. The player can then upgrade the rune, or exchange it for another kind.</summary>
public sealed class HeroRunePanel : UIBase_Info
{
    private HeroData _hero = new();

    /// <summary>Upgrades the rune. If the hero has none, opens one with a key.</summary>
    private UpgradeButton Btn_Upgrade = null!;

    /// <summary>Exchanges the rune for another kind.</summary>
    private UpgradeButton Btn_Draw = null!;

    /// <summary>A copy of the hero from before the last request; null once the server has answered. Blocks further requests until then.</summary>
    private HeroData? _heroBeforeRequest;

    private static HeroRuneInfoMgr Runes => SchemeMgr.singleton.GetHeroRuneInfoMgr();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroRunePanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Btn_Runes", static () => UIMgr.instance.OpenPanel<HeroRuneTip>());
        Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade");
        Btn_Upgrade.SetGemstoneMode(true); // never grey: a click shows where to get what the player lacks
        Btn_Upgrade.OnUpgradeButtonClickEvent += () => SendRequest(Btn_Upgrade, _hero.RuneId == 0 ? HeroRuneSys.GetInstance().RequestOpen : HeroRuneSys.GetInstance().RequestLevelUp);
        Btn_Draw = Controls.Get<UpgradeButton>("Btn_Draw");
        Btn_Draw.OnUpgradeButtonClickEvent += AskForAnotherKind;
        this.HearResult(SysMessageTypes.SMT_Rune_Draw, ShowResult);
        this.HearResult(SysMessageTypes.SMT_Rune_Refresh, ShowResult);
        this.Hear(SysMessageTypes.SMT_Item_RefreshItemList, Show);
    }

    public void Show(HeroData hero)
    {
        _hero = hero;
        Show();
    }

    private void Show()
    {
        const int openRuneText = 695021;
        const int upgradeRuneText = 695022;
        var rune = Runes.GetHeroRuneInfo(_hero.RuneId);
        var levelLabel = GameStringMgr.GetInstance().GetLv();
        var next = rune == null ? null : Runes.GetHeroRuneInfo(rune.Mark, rune.Lv + 1);
        Controls.Get<Label>("Text_Title").Text = Text(rune?.NameId ?? SharedTexts.NoRune);
        Controls.Get("Image_Rune").SetActive(rune != null);
        Controls.Get("Image_Empty").SetActive(rune == null);
        Controls.Get("GO_Level").SetActive(rune != null);
        Controls.Get("GO_Attr").SetActive(rune != null);
        Controls.Get("Image_Next").SetActive(next != null);
        Controls.Get("Text_Level2").SetActive(next != null);
        Controls.Get("Text_Gain2").SetActive(next != null);
        Btn_Draw.Owner.SetActive(rune != null);
        Btn_Upgrade.Owner.SetActive(rune == null || next != null);
        Controls.Get("Text_Highest").SetActive(rune != null && next == null); // takes the place of Btn_Upgrade, so that Btn_Draw beside it doesn't move
        Btn_Upgrade.SetText_Name(Text(rune == null ? openRuneText : upgradeRuneText));
        if (rune == null)
        {
            var table = Runes.GetHeroRuneInfoList(); // also contains the price of a hero's first rune
            Controls.Get<Label>("Text_Gain").Text = Text(SharedTexts.HowToGetRune);
            HeroCosts.Show(Btn_Upgrade, items: [(table.ItemId, table.ItemNum)], resources: []);
            return;
        }
        Controls.Get<Image>("Image_Rune").Sprite = RuneGains.PictureOf(rune);
        Controls.Get<Label>("Text_Level").Text = $"{levelLabel}{rune.Lv}";
        Controls.Get<Label>("Text_Gain").Text = RuneGains.Of(rune);
        HeroCosts.Show(Btn_Draw, items: [], resources: [((int)ResourceType.RT_Gem, Runes.GetHeroRuneInfoList().ConsumeGem)]);
        var after = _hero.Clone();
        if (next != null)
        {
            after.RuneId = next.Id;
            Controls.Get<Label>("Text_Level2").Text = $"{levelLabel}{next.Lv}";
            Controls.Get<Label>("Text_Gain2").Text = RuneGains.Of(next);
            HeroCosts.Show(Btn_Upgrade, items: (next.UpLevelItem ?? []).Select(static cost => (cost.ItemId, cost.Num)), resources: []);
        }
        HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(_hero), new HeroAttribute(after)); // also shows what the next level adds
    }

    /// <summary>Asks whether to exchange the rune for another kind. The player would lose the current one.</summary>
    private void AskForAnotherKind()
    {
        const int exchangeQuestionText = 695029;
        if (NetManager.GetInstance().IsAnswerAwaited)
        {
            return; // the player may have paid for another rune just now, which isn't known yet
        }
        MessagePanelMgr.GetInstance().AskToPay(
            Text(exchangeQuestionText), Runes.GetHeroRuneInfoList().ConsumeGem, () => SendRequest(Btn_Draw, HeroRuneSys.GetInstance().RequestDrawRune));
    }

    private void SendRequest(UpgradeButton button, Action<int> request)
    {
        if (_heroBeforeRequest == null && button.GetCondtion()) // the player has enough for the button's costs
        {
            _heroBeforeRequest = _hero.Clone();
            request(_hero.HeroId);
        }
    }

    private void ShowResult(int result)
    {
        // HeroRuneSys has already changed the rune of _hero.
        var powerGain = _heroBeforeRequest == null ? 0 : new HeroAttribute(_hero).ComPow_Add - new HeroAttribute(_heroBeforeRequest).ComPow_Add;
        _heroBeforeRequest = null;
        if (result != 0)
        {
            HeroRefusals.Show(result, "rune");
        }
        else if (powerGain > 0)
        {
            UIMgr.instance.OpenPanel<PowerUpTip>().Show(powerGain);
        }
        Show();
    }
}

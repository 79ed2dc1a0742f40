using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Takes a hero back to level 1, and shows what comes back for it. High levels cost gems.</summary>
public sealed class HeroResetPanel : UIBase_Info
{
    private const int _dust = 134;
    private const int _asksForGems = 20153;

    private UpgradeButton Btn_Upgrade = null!;
    private int _HeroId;
    private bool _isFree;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroResetPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Btn_Upgrade = Controls.Get<UpgradeButton>("Btn_Upgrade2");
        Btn_Upgrade.OnUpgradeButtonClickEvent += OnReset;
    }

    public void ShowHero(HeroData hero)
    {
        _HeroId = hero.HeroId;
        Controls.Get<Label>("Text_Level").Text = $"{GameStringMgr.GetInstance().GetLv()}{hero.Level}";
        _isFree = hero.Level <= GlobalInfo.HeroFreeLv;
        Controls.Get("Text_Free").SetActive(_isFree);
        Btn_Upgrade.SetCondtion(0, UpdateButton_ItemType.Resource, (int)ResourceType.RT_Gem, _isFree ? 0 : GlobalInfo.HeroLvReset);
        Btn_Upgrade.SetCondtion(1, UpdateButton_ItemType.None, 0, 0);
        Btn_Upgrade.SetCondtion(2, UpdateButton_ItemType.None, 0, 0);
        RewardCells.Show(Controls.Get("GO_Items"), RefundOf(hero));
    }

    /// <summary>What his levels have cost.</summary>
    public static IEnumerable<QuestReward> RefundOf(HeroData hero)
    {
        var quality = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Quality ?? 0;
        var levels = Enumerable.Range(2, Math.Max(0, hero.Level - 1)).Select(level => SchemeMgr.singleton.GetHeroExpInfoMgr().GetHeroExpInfo(quality, level)).OfType<HeroExpInfo>().Where(static level => level.Exp > 0).ToArray();
        QuestReward[] refund =
        [
            new() { ItemId = -(int)ResourceType.RT_Crystal, Num = levels.Sum(static level => level.ResItemNum) },
            new() { ItemId = _dust, Num = levels.Sum(static level => level.Dust) },
            new() { ItemId = -(int)ResourceType.RT_Exp, Num = levels.Sum(static level => level.Exp) },
        ];
        return refund.Where(static part => part.Num > 0);
    }

    private void OnReset()
    {
        if (!Btn_Upgrade.GetCondtion())
        {
            Close(); // gems are offered behind it
        }
        else if (_isFree)
        {
            Reset();
        }
        else
        {
            var question = Text(_asksForGems, GlobalInfo.HeroLvReset.ToString());
            MessagePanelMgr.GetInstance().Ask(question, Reset);
        }
    }

    private void Reset()
    {
        HeroSys.GetInstance().ResetLevel(_HeroId);
        Close();
    }
}

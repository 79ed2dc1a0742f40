using Vantor.Sys.Hero;
using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>The tip that lists a hero's breakthroughs or stars. "Rank" in names means the number of stars.</summary>
public sealed class HeroStarUpgradeTip : UIBase_Tips
{
    private InfiniteScrollView3 _InfiniteScrollView3 = null!;

    /// <summary>Whether the tip lists the stars; otherwise, it lists the breakthroughs.</summary>
    private bool _ShowRank;
    private HeroData _hero = new();

    /// <summary>The listed breakthroughs, with their levels as keys.</summary>
    private List<KeyValuePair<int, BreakLvInfo>> _BreakLvList = [];

    /// <summary>The listed numbers of stars, with the hero's skill for each.</summary>
    private List<RankEffectInfo> _RankEffectInfoList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeTip_prefab;

    public override void OnCreate()
    {
        _InfiniteScrollView3 = Controls.Get<InfiniteScrollView3>("Content");
        _InfiniteScrollView3._OnItemShow += OnItemShow;
        _InfiniteScrollView3._OnGetItem += static (cell, _) => cell.GetComponent<HeroStarUpgradeItem>(); // the list tells this component whether its row is selected
    }

    /// <summary>Lists the hero's breakthroughs, up to the highest level that the player's heroes can have now.</summary>
    public void ShowBreak(int HeroId)
    {
        const int breakthroughsText = 687033;
        const int firstBreakthroughAtText = 687041;
        var limit = PlayerSys.GetInstance().GetHeroLimitLevel();
        var all = (SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvList(HeroId)?._List ?? []).OrderBy(static row => row.Key).ToList();
        _BreakLvList = all.TakeWhile(row => row.Key <= limit).ToList();
        Controls.Get<Label>("Text_Empty").Text = _BreakLvList.Count > 0 || all.Count == 0 ? "" : Text(firstBreakthroughAtText, all[0].Key.ToString());
        Show(HeroId, isRank: false, breakthroughsText);
        _InfiniteScrollView3.Init(_BreakLvList.Count, ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroLevelBreakItem_prefab.LoadTemplate());
    }

    /// <summary>Lists how stars improve the hero's skill. The entry that applies now is marked.</summary>
    /// <param name="RankLv">The hero's number of stars.</param>
    public void ShowRank(int HeroId, int RankLv)
    {
        const int starsText = 687013;
        if (SchemeMgr.singleton.GetRankEffectInfoMgr().GetRankEffectInfoList(HeroId) is not { } ranks)
        {
            return;
        }
        _RankEffectInfoList = ranks._List;
        var reached = _RankEffectInfoList.FindLastIndex(rank => rank.RankLv <= RankLv);
        Show(HeroId, isRank: true, starsText);
        _InfiniteScrollView3.Init(_RankEffectInfoList.Count, ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeItem_prefab.LoadTemplate(), reached);
        _InfiniteScrollView3.SetSelectedItem(reached);
    }

    private void Show(int HeroId, bool isRank, int title)
    {
        _ShowRank = isRank;
        _hero = HeroSys.GetInstance().GetHeroDataByHeroId(HeroId) ?? new HeroData { HeroId = HeroId };
        Controls.Get<Label>("Text_Title").Text = Text(title);
    }

    /// <summary>Opens a tip with the gains of the breakthrough at this level.</summary>
    private void ShowGains(int level)
    {
        var before = _hero.Clone(); // becomes the hero at the given level, just before the breakthrough
        SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvInfo2(_hero.HeroId, level, out var formerBreak);
        (before.Level, before.BreakLv) = ((ushort)level, formerBreak);
        UIMgr.instance.OpenPanel<HeroBreakTip>().Show(before, level);
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        if (_ShowRank)
        {
            cell.GetOrAddComponent<HeroStarUpgradeItem>().Show(index, _RankEffectInfoList[index], _hero.HeroId);
            return;
        }
        var item = cell.GetOrAddComponent<HeroBreakLevelItem>(added =>
            added.ItemClickEvent += clickedIndex => ShowGains(_BreakLvList[clickedIndex].Key));
        item.Show(index, _BreakLvList[index].Key, _BreakLvList[index].Value, _hero);
    }
}

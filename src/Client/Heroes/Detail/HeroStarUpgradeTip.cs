using Vantor.Sys.Hero.Data;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>What lies before a hero: his breakthroughs with their talents, or his stars with what they make of his skill.</summary>
public sealed class HeroStarUpgradeTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeTip_prefab;

    public void ShowBreak(HeroData hero)
    {
        const int breakthroughs = 687033;
        var rows = (SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvList(hero.HeroId)?._List ?? []).OrderBy(static row => row.Key).ToList();
        Show(breakthroughs, ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroLevelBreakItem_prefab, rows.Count, 0, (cell, index) =>
        {
            ShowBreakItem(cell.Controls(), hero, rows[index].Key, rows[index].Value);
            var button = cell.GetComponent<Button>()!;
            button.Clicked.Clear();
            button.Clicked.Add(() => UIMgr.instance.OpenPanel<HeroBreakTip>().Show(hero, rows[index].Key));
        });
    }

    /// <summary>The last of his stars that counts is marked.</summary>
    public void ShowRank(HeroData hero)
    {
        const int stars = 687013;
        var ranks = SchemeMgr.singleton.GetRankEffectInfoMgr().GetRankEffectInfoList(hero.HeroId)?._List ?? [];
        var reached = ranks.FindLastIndex(rank => rank.RankLv <= hero.Star);
        Show(stars, ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeItem_prefab, ranks.Count, Math.Max(0, reached), (cell, index) =>
        {
            var controls = cell.Controls();
            controls.Get("Image_Selected").SetActive(index == reached);
            controls.Get("Btn_HeroStar").GetOrAddComponent<HeroStarCtrl>().Show(ranks[index].RankLv);
            controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowSkillByMark(ranks[index].Skill, hero.HeroId);
            controls.Get<Label>("Text_Skill").Text = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(ranks[index].Skill) is { } skill ? Text(skill.TextId) : "";
        });
    }

    private static void ShowBreakItem(ControlIndex controls, HeroData hero, int level, BreakLvInfo row)
    {
        const int levelWord = 687034;
        var isReached = hero.BreakLv >= level;
        var talents = row.TalentList.FindAll(static talent => talent.ShowFlag);
        controls.Get<Label>("Text_Level").Text = Text(levelWord, level.ToString());
        controls.Get("GO_Reached").SetActive(isReached);
        controls.Get<Label>("Text_Skill").Text = string.Join('\n', talents
            .Select(static talent => SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(talent.TalentId)).OfType<SkillInfo>()
            .Select(skill => Text(skill.TextId)));
        controls.Get("Btn_Skill").SetActive(talents.Count > 0);
        if (talents.Count > 0)
        {
            controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowTalent(talents[0].TalentId, hero.HeroId, 0, isReached);
        }
    }

    private void Show(int title, AssetInfo row, int count, int first, Action<SceneObject, int> show)
    {
        Controls.Get<Label>("Text_Title").Text = Text(title);
        var rows = Controls.Get<InfiniteScrollView2>("Content");
        rows._OnItemShow += (cell, index) => show(cell, index);
        rows.Init(count, row.LoadTemplate(), first);
    }
}

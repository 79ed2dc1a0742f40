using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Role;

/// <summary>The breakthroughs that lie before a hero, and the talents that come with them.</summary>
public sealed class HeroStarUpgradeTip : UIBase_Tips
{
    private const int _level = 687034;

    private InfiniteScrollView2 _rows = null!;
    private HeroData _hero = new();
    private List<KeyValuePair<int, BreakLvInfo>> _breaks = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroStarUpgradeTip_prefab;

    public override void OnCreate()
    {
        _rows = Controls.Get<InfiniteScrollView2>("Content");
        _rows._OnItemShow += OnItemShow;
    }

    public void ShowBreak(HeroData hero)
    {
        _hero = hero;
        _breaks = [.. (SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvList(hero.HeroId)?._List ?? []).OrderBy(static row => row.Key)];
        var row = ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroLevelBreakItem_prefab;
        _rows.Init(_breaks.Count, row.LoadTemplate());
    }

    private void OnItemShow(SceneObject cell, int index)
    {
        var (level, row) = _breaks[index];
        var controls = cell.Controls();
        var texts = GameStringMgr.GetInstance();
        var isReached = _hero.BreakLv >= level;
        var talents = row.TalentList.FindAll(static talent => talent.ShowFlag);
        controls.Get<Label>("Text_Level").Text = Text(_level, level.ToString());
        controls.Get("GO_Reached").SetActive(isReached);
        controls.Get<Label>("Text_Skill").Text = string.Join('\n', talents
            .Select(static talent => SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(talent.TalentId)).OfType<SkillInfo>()
            .Select(skill => Text(skill.TextId)));
        controls.Get("Btn_Skill").SetActive(talents.Count > 0);
        if (talents.Count > 0)
        {
            controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().ShowTalent(talents[0].TalentId, _hero.HeroId, 0, isReached);
        }
    }
}

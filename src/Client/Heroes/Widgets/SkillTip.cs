using Vantor.Sys.Hero;
using Vantor.UI.Compents.Hero;

namespace Vantor.UI.Hero;

/// <summary>The tip that explains a skill or talent level by level, and what each level requires.</summary>
public sealed class SkillTip : UIBase_Tips
{
    private const int _unlockedText = 20154;

    /// <summary>Id that the skill keeps at all its levels.</summary>
    private int _SkillMark;
    private int _MaxLevel;

    /// <summary>The level that is shown.</summary>
    private int _CurLevel;

    /// <summary>The level with which the tip was opened.</summary>
    private int _RawLevel;

    /// <summary>Returns the text that says what a level requires, or that the level is unlocked.</summary>
    private Func<SkillInfo, string> _getRequirement = static _ => "";

    /// <summary>Whether the hero can reach this level of the skill with enough stars.</summary>
    private Func<SkillInfo, bool> _canBeReached = static _ => true;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.SkillTip_prefab;

    public override int NeedShowPanelBase() => TransparentBackground; // nothing is dimmed, but a click beside the tip doesn't reach what is behind it

    public override void OnCreate()
    {
        Controls.OnClick("Button_Last", () => ChangeLevel(-1));
        Controls.OnClick("Button_Next", () => ChangeLevel(1));
    }

    /// <summary>Shows a skill that improves with the level of a building.</summary>
    public void ShowBuildingSkill(int SkillId, int BuildingId)
    {
        const int atBuildingLevelText = 6003;
        var buildings = SchemeMgr.singleton.GetBuildingInfoMgr();
        // The table counts the levels of buildings from 0, the text from 1.
        _getRequirement = skill => DescribeRequirement(atBuildingLevelText, buildings.GetBuildingLevelBySkill(BuildingId, skill.Id) + 1);
        _canBeReached = static _ => true;
        var lastSkill = buildings.GetBuildingBaseInfo(BuildingId)?.BuildingLevelInfoList.LastOrDefault()?.Skill ?? 0; // at the building's highest level
        Show(SkillId, SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(lastSkill)?.Lv);
    }

    /// <summary>Shows a skill that improves with the hero's stars.</summary>
    public void ShowSkill(int SkillId, int HeroId)
    {
        const int atStarsText = 20221;
        _getRequirement = skill => DescribeRequirement(atStarsText, StarOf(skill));
        _canBeReached = skill => StarOf(skill) > 0;
        Show(SkillId);

        int StarOf(SkillInfo skill) => SchemeMgr.singleton.GetHeroInfoMgr().GetHeroStarIdBySkill(HeroId, skill.Id);
    }

    /// <summary>Shows a talent that improves with the hero's breakthroughs.</summary>
    /// <param name="TalentIndex">Index of the talent among the hero's talents.</param>
    public void ShowTalent(int SkillId, int HeroId, int TalentIndex)
    {
        const int atBreakthroughText = 20022;
        _getRequirement = skill =>
        {
            var needed = SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvByTalent(HeroId, skill.Id, TalentIndex);
            var reached = HeroSys.GetInstance().GetHeroDataByHeroId(HeroId)?.BreakLv ?? 0;
            if (reached < needed)
            {
                return Text(atBreakthroughText, needed.ToString());
            }
            return Text(_RawLevel >= _MaxLevel ? SharedTexts.MaxLevel : _unlockedText);
        };
        _canBeReached = static _ => true;
        Show(SkillId);
    }

    /// <summary>Places the tip above a control.</summary>
    public void SetTarget(SceneObject target) => TipPlace.PutAbove(Controls.Get("TipBase"), target);

    /// <param name="maxLevel">The highest level that can be reached here; null for the skill's highest level.</param>
    private void Show(int skillId, int? maxLevel = null)
    {
        var skills = SchemeMgr.singleton.GetSkillInfoMgr();
        if (skills.GetSkillInfo(skillId) is { } skill)
        {
            _SkillMark = skill.Mark;
            _MaxLevel = maxLevel ?? skills.GetMaxLevel(skill.Mark);
            _CurLevel = _RawLevel = skill.Lv;
            Show();
        }
    }

    private void ChangeLevel(int change)
    {
        _CurLevel += change;
        Show();
    }

    private void Show()
    {
        var skills = SchemeMgr.singleton.GetSkillInfoMgr();
        Controls.Get("Button_Last").SetActive(_CurLevel > 1);
        Controls.Get("Button_Next").SetActive(_CurLevel < _MaxLevel && skills.GetSkillInfo(_SkillMark, _CurLevel + 1) is { } next && _canBeReached(next));
        if (skills.GetSkillInfo(_SkillMark, _CurLevel) is not { } skill)
        {
            return;
        }
        Controls.Get("Btn_Skill").GetOrAddComponent<SkillCtrl>().Show(skill.Id);
        Controls.Get<Label>("Text_Name").Text = Text(skill.NameId);
        Controls.Get<Label>("Text_Comment").Text = Text(skill.TextId);
        Controls.Get<Label>("Text_unlcok").Text = _getRequirement(skill);
        UITools.GetInstance().RefreshContentSizeFitter(Controls.Get("TipBase"));
    }

    /// <param name="text">Text id of the requirement, which has a placeholder for the needed number.</param>
    private string DescribeRequirement(int text, int needed)
    {
        if (_RawLevel >= _MaxLevel)
        {
            return Text(SharedTexts.MaxLevel);
        }
        return _RawLevel < _CurLevel ? Text(text, needed.ToString()) : Text(_unlockedText);
    }
}

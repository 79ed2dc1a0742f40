namespace Vantor.UI.Hero;

/// <summary>Explains a skill or a talent, level by level, and when each level is reached.</summary>
public sealed class SkillTip : UIBase_Tips
{
    private int _SkillMark;
    private int _MaxLevel;
    private int _CurLevel;
    private int _RawLevel;

    /// <summary>What is missing for a level that hasn't been reached.</summary>
    private Func<SkillInfo, string> _needed = static _ => "";

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.SkillTip_prefab;

    public override int NeedShowPanelBase() => 0;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Last", () => Step(-1));
        Controls.OnClick("Button_Next", () => Step(1));
    }

    /// <summary>Its levels come with those of a building.</summary>
    public void ShowBuildingSkill(int SkillId, int BuildingId) =>
        Show(SkillId, -1, skill => Text(6003, (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingLevelBySkill(BuildingId, skill.Id) + 1).ToString()));

    /// <summary>Its levels come with a hero's stars.</summary>
    public void ShowSkill(int SkillId, int HeroId)
    {
        var stars = SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(HeroId)?.StartInfoList ?? [];
        var highest = stars.Select(static star => SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(star.Skill)?.Lv ?? 0).DefaultIfEmpty().Max();
        Show(SkillId, 0, skill => Text(20221, SchemeMgr.singleton.GetHeroInfoMgr().GetHeroStarIdBySkill(HeroId, skill.Id).ToString()), highest);
    }

    /// <summary>Its levels come with a hero's breakthroughs.</summary>
    /// <param name="TalentIndex">Which of his talents.</param>
    /// <param name="isReached">He has broken through to it.</param>
    public void ShowTalent(int SkillId, int HeroId, int TalentIndex, bool isReached) =>
        Show(SkillId, 0, skill => Text(20022, SchemeMgr.singleton.GetBreakLvInfoMgr().GetBreakLvByTalent(HeroId, skill.Id, TalentIndex).ToString()), isReached: isReached);

    public void SetTarget(SceneObject target) => TipPlace.PutAbove(Controls.Get("TipBase"), target);


    /// <param name="beyond">Levels that the skill has, but that can't be reached here, negated.</param>
    /// <param name="highest">The highest that can be reached, if it is known.</param>
    /// <param name="isReached">False if even this level isn't.</param>
    private void Show(int skillId, int beyond, Func<SkillInfo, string> needed, int highest = int.MaxValue, bool isReached = true)
    {
        var skills = SchemeMgr.singleton.GetSkillInfoMgr();
        if (skills.GetSkillInfo(skillId) is { } skill)
        {
            _needed = needed;
            _SkillMark = skill.Mark;
            _MaxLevel = Math.Min(highest, skills.GetMaxLevel(skill.Mark) + beyond);
            _CurLevel = skill.Lv;
            _RawLevel = isReached ? skill.Lv : 0;
            Show();
        }
    }

    private void Step(int way)
    {
        _CurLevel += way;
        Show();
    }

    private void Show()
    {
        Controls.Get("Button_Last").SetActive(_CurLevel > 1);
        Controls.Get("Button_Next").SetActive(_CurLevel < _MaxLevel);
        if (SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(_SkillMark, _CurLevel) is not { } skill)
        {
            return;
        }
        var texts = GameStringMgr.GetInstance();
        Controls.Get<Image>("Image_Skill").Sprite = UIResourcesMgr.GetInstance().GetSkillIcon_Large(skill.Mark);
        Controls.Get<Label>("Text_Lv").Text = $"{texts.GetLv()}{skill.Lv}";
        Controls.Get<Label>("Text_Name").Text = Text(skill.NameId);
        Controls.Get<Label>("Text_Comment").Text = Text(skill.TextId);
        Controls.Get<Label>("Text_unlcok").Text = WhenReached(skill);
        UITools.GetInstance().RefreshContentSizeFitter(Controls.Get("TipBase"));
    }

    private string WhenReached(SkillInfo skill)
    {
        const int isReached = 20154;
        return _RawLevel >= _MaxLevel ? Text(SharedTexts.MaxLevel)
            : _RawLevel >= _CurLevel ? Text(isReached)
            : _needed(skill);
    }
}

using Vantor.ABManager;
using Vantor.ABManager.auto;
using Vantor.Data.Language;
using Vantor.Data.Scheme.Mgr;
using Vantor.UI.CommonDialogBox;
using Vantor.UI.UIResources;

namespace Vantor.UI.Hero;

/// <summary>Explains a skill, level by level, and when each level is reached. So far for buildings.</summary>
public sealed class SkillTip : UIBase_Tips
{
    private int _SkillMark;
    private int _MaxLevel;
    private int _CurLevel;
    private int _RawLevel;
    private int _BuildingId;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.SkillTip_prefab;

    public override int NeedShowPanelBase() => 0;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Last", () => Step(-1));
        Controls.OnClick("Button_Next", () => Step(1));
    }

    public void ShowBuildingSkill(int SkillId, int BuildingId)
    {
        var skills = SchemeMgr.singleton.GetSkillInfoMgr();
        if (skills.GetSkillInfo(SkillId) is { } skill)
        {
            (_BuildingId, _SkillMark, _MaxLevel) = (BuildingId, skill.Mark, skills.GetMaxLevel(skill.Mark) - 1);
            _CurLevel = _RawLevel = skill.Lv;
            Show();
        }
    }

    public void SetTarget(SceneObject target) => TipPlace.PutAbove(Controls.Get("TipBase"), target);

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
        Controls.Get<Label>("Text_Name").Text = texts.GetGameString(skill.NameId);
        Controls.Get<Label>("Text_Comment").Text = texts.GetGameString(skill.TextId);
        Controls.Get<Label>("Text_unlcok").Text = WhenReached(skill.Id);
        UITools.GetInstance().RefreshContentSizeFitter(Controls.Get("TipBase"));
    }

    private string WhenReached(int skillId)
    {
        var texts = GameStringMgr.GetInstance();
        return _RawLevel >= _MaxLevel ? texts.GetGameString(6076)
            : _RawLevel >= _CurLevel ? texts.GetGameString(20154)
            : texts.GetGameString(6003, (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingLevelBySkill(_BuildingId, skillId) + 1).ToString());
    }
}

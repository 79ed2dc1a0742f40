using Vantor.UI.Hero;

namespace Vantor.UI.Build.Info;

/// <summary>The skill of a building. A click shows its description.</summary>
public sealed class BuildingInfo_SkillItem : SkinPart
{
    private SkillInfo skillInfo = null!;
    private int buildingId;

    public void ShowSkill(SkillInfo skill, int buildingId)
    {
        skillInfo = skill;
        this.buildingId = buildingId;
        Controls.Get<Image>("Button_Skill").Sprite = UIResourcesMgr.GetInstance().GetSkillIcon_Large(skill.Mark);
        Controls.Get<Label>("Text_Lv").Text = $"{GameStringMgr.GetInstance().GetLv()}<size=24>{skill.Lv}</size>";
        Controls.Get<Label>("Text_Name").Text = Text(skill.NameId);
    }

    protected override void Created() => Controls.OnClick("Button_Skill", () =>
    {
        var tip = UIMgr.instance.OpenPanel<SkillTip>();
        tip.ShowBuildingSkill(skillInfo.Id, buildingId);
        tip.SetTarget(Owner);
    });
}

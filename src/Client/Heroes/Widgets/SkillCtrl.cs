using Vantor.UI.Hero;

namespace Vantor.UI.Compents.Hero;

/// <summary>The icon of a hero's skill or talent, with its level.</summary>
public sealed class SkillCtrl : HeroAttributeCtrl_Base
{
    /// <summary>Size of the prefix "Lv", relative to the number after the prefix.</summary>
    private const float _prefixSize = 0.75f;

    private int _HeroId;

    /// <summary>True for a skill, false for a talent.</summary>
    private bool _SkillOrTalent = true;

    private Label Level => Transform.Find("Text")!.Owner.GetComponent<Label>()!;

    /// <summary>Shows a skill or talent. A click only raises <see cref="HeroAttributeCtrl_Base.ItemClickEvent"/>.</summary>
    public override void Show(int id) => ShowSkillByMark(id, heroId: 0);

    /// <summary>
    /// Shows one level of a skill or talent. Despite the method's name, this needs the id of the level, not the <see cref="SkillInfo.Mark"/>, which all
    /// levels share.
    /// </summary>
    /// <param name="skillId">Id of one level of the skill or talent; below 1 for none.</param>
    /// <param name="heroId">The hero who has the skill. With 0, a click opens no tip about the skill.</param>
    /// <param name="isSkill">True for a skill, false for the hero's first talent. Other talents need a <see cref="TalentCtr"/>.</param>
    public void ShowSkillByMark(int skillId, int heroId, bool isSkill = true)
    {
        (_Id, _HeroId, _SkillOrTalent) = (skillId, heroId, isSkill);
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(skillId);
        if (skill == null && skillId >= 0)
        {
            Log.Info("SkillInfo == null");
        }
        ShowImage(skill == null ? null : UIResourcesMgr.GetInstance().GetSkillIcon_Large(skill.Mark));
        var level = Level;
        level.Owner.SetActive(true);
        level.Text = skill == null ? "" : $"<size={MathF.Round(level.FontSize * _prefixSize)}>{GameStringMgr.GetInstance().GetLv()}</size>{skill.Lv}";
    }

    /// <param name="isSkill">True for a skill, false for a talent.</param>
    /// <param name="TalentIndex">Index of the talent among the hero's talents.</param>
    public void ShowTip(int heroId, bool isSkill, int TalentIndex = 0)
    {
        var tip = UIMgr.instance.OpenPanel<SkillTip>();
        if (isSkill)
        {
            tip.ShowSkill(_Id, heroId);
        }
        else
        {
            tip.ShowTalent(_Id, heroId, TalentIndex);
        }
        tip.SetTarget(Owner);
    }

    public void HideLevel() => Level.Owner.SetActive(false);

    protected override void Created()
    {
        base.Created();
        ItemClickEvent += (_, _) =>
        {
            if (_HeroId != 0 && _Id != 0)
            {
                ShowTip(_HeroId, _SkillOrTalent);
            }
        };
    }
}

using Vantor.UI.Hero;

namespace Vantor.UI.Compents.Hero;

/// <summary>A skill or a talent of a hero. Pressed, it explains itself.</summary>
public sealed class SkillCtrl : HeroAttributeCtrl_Base
{
    private const int _isSkill = -1;

    /// <summary>The size of the word before the level.</summary>
    private const float _smaller = 0.75f;

    private int _HeroId;
    private int _talent = _isSkill;
    private bool _isReached = true;

    public override void Show(int id)
    {
        _Id = id;
        var skill = SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(id);
        ShowImage(skill == null ? null : UIResourcesMgr.GetInstance().GetSkillIcon_Large(skill.Mark));
        var level = Transform.Find("Text")!.Owner.GetComponent<Label>()!;
        level.Text = skill == null ? "" : $"<size={MathF.Round(level.FontSize * _smaller)}>{GameStringMgr.GetInstance().GetLv()}</size>{skill.Lv}";
    }

    public void ShowSkillByMark(int skillId, int heroId)
    {
        _HeroId = heroId;
        _talent = _isSkill;
        _isReached = true;
        Show(skillId);
    }

    /// <param name="index">Which of the hero's talents.</param>
    public void ShowTalent(int talentId, int heroId, int index, bool isReached)
    {
        _HeroId = heroId;
        _talent = index;
        _isReached = isReached;
        Show(talentId);
        if (Controls != null && Controls.GetObject("Image_Lock") is var mark && mark != null)
        {
            mark.SetActive(!isReached);
        }
    }

    protected override void Created()
    {
        base.Created();
        ItemClickEvent += (_, _) => ShowTip();
    }

    private void ShowTip()
    {
        if (_HeroId == 0 || _Id == 0)
        {
            return;
        }
        var tip = UIMgr.instance.OpenPanel<SkillTip>();
        if (_talent == _isSkill)
        {
            tip.ShowSkill(_Id, _HeroId);
        }
        else
        {
            tip.ShowTalent(_Id, _HeroId, _talent, _isReached);
        }
        tip.SetTarget(Owner);
    }
}

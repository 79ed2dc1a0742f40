using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Attacks. The skill's behaviour moves the animator.</summary>
public class BaseSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Skill;

    public override void SetData(IAnimationData? data)
    {
        base.SetData(data);
        if (data is SkillData skill)
        {
            animSpeed = 1 + skill.exSpd;
        }
    }

    public override void OnEnter(BaseAnimModule? last)
    {
        if (AnimData is SkillData skill && CacheOf(skill.atktblID) is { } behaviour)
        {
            ShowBevEft(behaviour, skill.markID, skill.targets, skill.targetPos, animSpeed);
        }
    }
}

using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Attacks. The skill's behaviour moves the animator.</summary>
public class BaseSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Skill;

    /// <summary>What comes on top of a skill makes it faster still, until the actor does something else.</summary>
    public override void SetData(IAnimationData? data)
    {
        base.SetData(data);
        if (data is SkillData skill)
        {
            animSpeed += skill.exSpd;
        }
    }

    public override void OnEnter(BaseAnimModule? last)
    {
        if (AnimData is SkillData { targets.Count: > 0 } skill && GetIDAndTrigger(skill.atktblID, out var behaviour))
        {
            TurnTo(skill.targets.Find(target => target.id != markID).id);
            ShowBevEft(behaviour, skill.markID, skill.targets, skill.targetPos, animSpeed, hasPreBev: true);
            if (IsHerosSkill(skill.atktblID))
            {
                Sys_BevAgent.Play(CommonChain(BevID.Hero_Skill), markID);
            }
        }
    }

    /// <summary>An attack that isn't a skill's, to be found by its name. Null for an actor who has none.</summary>
    protected BevCache? AddAttack(string effect)
    {
        if (CacheOf(effect) is not { bevChain: not null } attack)
        {
            return null;
        }
        bevCaches.Add(effect, attack);
        return attack;
    }

    /// <summary>It has waited for his energy.</summary>
    private bool IsHerosSkill(int id)
    {
        const int attack = 1;
        return SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(id) is { SkillType: not attack } && Sys_DataMgr.Get_Entity(markID, E_Entity.Hero).IsAlive;
    }

    /// <summary>Whoever can walk, and the part of a tower that turns by itself.</summary>
    private void TurnTo(int target)
    {
        const float seconds = 0.15f;
        var unit = Sys_DataMgr.Get_Entity(markID, E_Entity.eNull);
        var part = unit.Get<Comp_HangPoint>()?.point_HRot;
        if (target > 0 && (part != null || unit.Get<Comp_Movement>() != null))
        {
            BattleScheduler.NewEventEntityWith<CompEvent_SetRotation>().structs.Add(
                new() { eFunction = E_RotationType.ByTurnTo, markID = markID, turnToID = target, turnTime = seconds });
        }
    }
}

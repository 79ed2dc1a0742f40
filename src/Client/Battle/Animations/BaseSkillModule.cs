using Vantor.Battle.Behaviours;
using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Shows an entity that attacks. Plays the behaviour of the skill: a graph of nodes that starts the animation and the effects.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public class BaseSkillModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Skill;

    /// <summary>Adds the skill's extra speed to the animation speed. The battle rules don't send an extra speed yet.</summary>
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
        // GetIDAndTrigger finds the behaviour that shows the skill.
        if (AnimData is SkillData { targets.Count: > 0 } skill && GetIDAndTrigger(skill.atktblID, out var behaviour))
        {
            TurnToTarget(skill.targets.Find(target => target.id != markID).id);
            // hasPreBev: the behaviour can be interrupted until the entity strikes or shoots.
            ShowBevEft(behaviour, skill.markID, skill.targets, skill.targetPos, animSpeed, hasPreBev: true);
            if (IsHerosSkill(skill.atktblID))
            {
                Sys_BevAgent.Play(FindCommonBehaviour(BevID.Hero_Skill), markID); // a light below the hero
            }
        }
    }

    /// <summary>
    /// Finds the behaviour of a special kind of attack by its name in the animation table, and stores it in <see cref="BaseAnimModule.bevCaches"/>.
    /// Returns null if the entity has no such attack.
    /// </summary>
    protected BevCache? FindAttack(string name)
    {
        if (FindEffect(name) is not { bevChain: not null } attack)
        {
            return null;
        }
        bevCaches.Add(name, attack);
        return attack;
    }

    /// <summary>Whether this is the special skill of a hero, and not a basic attack.</summary>
    private bool IsHerosSkill(int id)
    {
        const int basicAttack = 1;
        return SchemeMgr.singleton.GetSkillInfoMgr().GetSkillInfo(id) is { SkillType: not basicAttack } && Sys_DataMgr.Get_Entity(markID, E_Entity.Hero).IsAlive; // false if the entity isn't a hero
    }

    /// <summary>Turns the entity to its target, if it can walk or has a part that turns.</summary>
    /// <param name="target">Id of the target; 0 if the entity only targets itself.</param>
    private void TurnToTarget(int target)
    {
        const float turnSeconds = 0.15f;
        var unit = Sys_DataMgr.Get_Entity(markID, E_Entity.eNull); // eNull: of any kind
        var turningPart = unit.Get<Comp_HangPoint>()?.point_HRot;
        if (target > 0 && (turningPart != null || unit.Get<Comp_Movement>() != null))
        {
            BattleScheduler.NewEventEntityWith<CompEvent_SetRotation>().structs.Add(
                new() { eFunction = E_RotationType.ByTurnTo, markID = markID, turnToID = target, turnTime = turnSeconds });
        }
    }
}

using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>The animation module for entities whose attack was interrupted, for example by a stun.</summary>
/// <param name="bevs">The entity's effects from the animation table, by name, such as "Eft_Destroy" for its death.</param>
public sealed class BaseDebuffModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Buff;

    public override void OnEnter(BaseAnimModule? last)
    {
        if (AnimData is DebuffData debuff)
        {
            SetModuleBool(debuff.trigger, value: true); // without a duration, this starts an animation that ends by itself
        }
    }

    public override void OnExit(BaseAnimModule next)
    {
        base.OnExit(next);
        if (AnimData is DebuffData { duration: > 0 } debuff)
        {
            SetModuleBool(debuff.trigger, value: false); // ends the animation that OnEnter has started
        }
    }

    /// <summary>Interrupts the behaviours that this module has started, and those of all buffs on the entity.</summary>
    public override void Interrupt(bool force)
    {
        if (Sys_DataMgr.Get_BuffListComp(markID) is { } buffs)
        {
            foreach (var agent in buffs.buffAgents.Values.SelectMany(static list => list).Where(static agent => agent.status != E_BevAgentStatus.CLOSED))
            {
                agent.status = E_BevAgentStatus.INTERRUPT;
            }
            buffs.Reset();
        }
        base.Interrupt(force);
    }
}

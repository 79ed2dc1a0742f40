using Vantor.Battle.Components;
using Vantor.Game.GameResources.Data;

namespace Vantor.Battle.Animations;

/// <summary>Suffers from something, such as being stunned, or was interrupted.</summary>
public sealed class BaseDebuffModule(int markID, Animator? animator, Dictionary<string, EffectConfig> bevs) : BaseAnimModule(markID, animator, bevs)
{
    public override E_AnimState state => E_AnimState.Buff;

    public override void OnEnter(BaseAnimModule? last)
    {
        if (AnimData is DebuffData debuff)
        {
            SetModuleTrigger(debuff.trigger); // one that lasts is a switch, and stays on
        }
    }

    public override void OnExit(BaseAnimModule next)
    {
        base.OnExit(next);
        if (AnimData is DebuffData { duration: > 0 } debuff)
        {
            SetModuleBool(debuff.trigger, false);
        }
    }

    /// <summary>With the actor go the behaviours of all his buffs.</summary>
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

using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Plays an animation that belongs to a state, such as walking. The entity itself doesn't change to this state.</summary>
public sealed class ProcessingSys_AnimNode : ProcessingSys<CompEvent_Animation, Struct_Animation>
{
    protected override void Execute(in Struct_Animation action)
    {
        if (Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull).Get<Comp_Animation>() is not { } animation) // eNull: of any kind
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        // An entity has a module for each state, which plays the animations of this state.
        if (!string.IsNullOrEmpty(action.trigger) && animation.animModules.GetValueOrDefault((short)action.eAnimState) is { } module)
        {
            module.SetModuleTrigger(action.trigger);
            module.SetFloat("Random", action.random); // meant to select a variant of the animation; no animator uses it yet
        }
        Done(action);
    }
}

using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Triggers an animation of an entity without changing the entity's state. This also works for dead entities.</summary>
public sealed class ProcessingSys_AnimNode : ProcessingSys<CompEvent_Animation, Struct_Animation>
{
    protected override void Execute(in Struct_Animation action)
    {
        if (Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull).Get<Comp_Animation>() is not { } animation) // eNull: of any kind
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!string.IsNullOrEmpty(action.trigger) && animation.animModules.GetValueOrDefault((short)action.eAnimState) is { } module)
        {
            module.SetModuleTrigger(action.trigger);
            module.SetFloat("Random", action.random);
        }
        Done(action);
    }
}

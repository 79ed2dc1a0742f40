using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Interrupts the current animation of an entity, unless the entity is dead.</summary>
public sealed class ProcessingSys_InterruptAnim : ProcessingSys<CompEvent_InterruptAnimation, Struct_InterruptAnim>
{
    protected override void Execute(in Struct_InterruptAnim action)
    {
        if (Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull).Get<Comp_Animation>() is not { } animation) // eNull: of any kind
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (animation.mainStatus is { } main && main.eAnimState != E_AnimState.Die)
        {
            animation.animModules.GetValueOrDefault((short)E_AnimState.Skill)?.Interrupt(force: false); // doesn't interrupt behaviours that should be played to their end
            main.eAnimState = E_AnimState.Buff; // despite its name, the state of interrupted entities
            main.animData = new DebuffData(action.markID, duration: 0, "_interrupt");
            animation.curTimer = 0;
        }
        Done(action);
    }
}

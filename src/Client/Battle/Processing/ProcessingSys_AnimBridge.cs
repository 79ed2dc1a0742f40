using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>
/// Changes the animation states of entities, such as walking. A new state either replaces the main one (<c>isOccupy</c>), or is shown on top of it, such
/// as a hit.
/// </summary>
public sealed class ProcessingSys_AnimBridge : ProcessingSys<CompEvent_AnimBridge, Struct_AnimBridge>
{
    protected override void Execute(in Struct_AnimBridge action)
    {
        var actor = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (actor.Get<Comp_Animation>() is not { } animation)
        {
            Fail(action, actor.IsAlive ? ErrorMsgEnum.NULL_GAMEOBJECT(action.markID) : ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (animation.mainStatus is { } main && main.eAnimState != E_AnimState.Die)
        {
            var status = action.isOccupy ? main : ReferencePool.Acquire<Comp_Animation.AnimStatus>();
            status.eAnimState = action.eAnimState;
            status.animData = action.animData;
            if (action.isOccupy)
            {
                animation.random = action.random;
            }
            else
            {
                animation.secondaryStatuses.Add(status);
            }
        }
        Done(action);
    }
}

using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Shows and hides entities.</summary>
public sealed class ProcessingSys_Enable : ProcessingSys<CompEvent_Enable, Struct_Enable>
{
    protected override void Execute(in Struct_Enable action)
    {
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (entity.Get<Comp_ActorNode>() is not { } actor)
        {
            Fail(action, entity.IsAlive ? ErrorMsgEnum.NULL_GAMEOBJECT(action.markID) : ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        actor.actorTrans.IsActive = action.enable;
        Done(action);
    }
}

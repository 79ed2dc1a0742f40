using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Sets the destination and speed of entities. Sys_Movement then moves them.</summary>
public sealed class ProcessingSys_Movement : ProcessingSys<CompEvent_Movement, Struct_Movement>
{
    protected override void Execute(in Struct_Movement action)
    {
        var unit = Sys_DataMgr.Get_Entity(action.markID, action.eEntity);
        if (unit.Get<Comp_Movement>() is not { } movement || unit.Get<Comp_ActorNode>() is not { } actor)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        actor.actorTrans.Pos = action.fromPos;
        if (!Enum.IsDefined(action.eTPCalMethod))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eTPCalMethod));
            return;
        }
        // With Gradient, toPos is an offset from fromPos. Otherwise, toPos is a position on the ground, and the entity keeps its height.
        movement.targetPos = action.toPos + (action.eTPCalMethod == E_TPCalMethod.Gradient ? action.fromPos : new Vector3(0, action.fromPos.Y, 0));
        movement.speed = Vector3.Distance(action.fromPos, movement.targetPos) / action.duration;
        Done(action);
    }
}

using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Turns an entity, or only the part of its model that can turn separately, such as a gun.</summary>
public sealed class ProcessingSys_SetRotation : ProcessingSys<CompEvent_SetRotation, Struct_SetRotation>
{
    protected override void Execute(in Struct_SetRotation action)
    {
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        var part = entity.Get<Comp_HangPoint>()?.point_HRot;
        part = part == null ? entity.Get<Comp_ActorNode>()?.actorTrans.uTransform : part;
        if (part == null)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!Enum.IsDefined(action.eFunction))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM(action.eFunction));
            return;
        }
        if (action.eFunction == E_RotationType.ByEulerAngles)
        {
            TurnPart(part, angles: action.value, action.eSpace);
            Done(action);
            return;
        }
        // ByTurnTo turns the part to an entity, ByLookAt to a point.
        var target = action.eFunction == E_RotationType.ByTurnTo ? FindEntityObject(action.turnToID)?.actorTrans.Pos ?? Vector3.Zero : action.value;
        if (Vector3.Distance(target, part.Position) < 0.01f)
        {
            target = part.Position + (part.Forward * 2); // the part is at the target, and keeps its direction; the action still takes its turnTime
        }
        if (IsOrigin(target)) // if the entity to look at is missing, the part turns to the origin at once
        {
            part.LookAt(target);
            Done(action);
            return;
        }
        FinishAfterTween(action, action.markID, part.TweenLookAt(target, MathF.Max(action.turnTime, TickSeconds), isUpright: true));
    }

    private static void TurnPart(Transform part, Vector3 angles, E_Space space)
    {
        if (space == E_Space.Local)
        {
            part.LocalEulerAngles = angles;
        }
        else if (space == E_Space.World)
        {
            part.EulerAngles = angles;
        }
    }
}

using Vantor.Battle.Components;
using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Moves entities to another position at once, without a visible movement.</summary>
public sealed class ProcessingSys_SetPosition : ProcessingSys<CompEvent_SetPosition, Struct_SetPosition>
{
    protected override void Execute(in Struct_SetPosition action)
    {
        var entity = Sys_DataMgr.Get_Entity(action.markID, E_Entity.eNull); // eNull: of any kind
        if (entity.Get<Comp_ActorNode>() is not { } actor)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (!Enum.IsDefined(action.eFunction) || !Enum.IsDefined(action.eSpace))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM<Enum>(Enum.IsDefined(action.eFunction) ? action.eSpace : action.eFunction));
            return;
        }
        if (FindNewPosition(action, actor.actorTrans) is not { } position)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.endMarkID));
            return;
        }
        if (action.eSpace == E_Space.Local)
        {
            actor.actorTrans.LocalPos = position;
        }
        else
        {
            actor.actorTrans.Pos = position;
            entity.Get<Comp_Movement>()?.targetPos = position; // otherwise the entity would walk back
        }
        Done(action);
    }

    /// <summary>Returns the new position; null if the entity for <c>ByEntity</c> is missing.</summary>
    private static Vector3? FindNewPosition(in Struct_SetPosition action, in ActorTrans actor)
    {
        var current = action.eSpace == E_Space.Local ? actor.LocalPos : actor.Pos;
        switch (action.eFunction)
        {
            case E_PositionType.ByAdd: // the value is an offset
                return current + action.value;
            case E_PositionType.ByOverlay: // the value is the new position
                return action.value;
            case E_PositionType.ByEntity: // at a hang point of another entity: a place on its model to which effects are attached
                return FindHangPoint(action.endMarkID, action.eEndHang);
            case E_PositionType.ByEntityDir: // on the way between two entities: x is the distance from the first one, y the height
                return FindHangPoint(action.startMarkID, action.eBeginHang) is { } begin && FindHangPoint(action.endMarkID, action.eEndHang) is { } end
                    ? begin + (MathKit.Normalize(end - begin) * action.value.X) + (Vector3.UnitY * action.value.Y)
                    : current;
            default:
                return null;
        }
    }
}

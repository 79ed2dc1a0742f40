using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Finds the point where a missile or a blow hits the target's body, on a line from the attacker's model to the target's.</summary>
public sealed class ProcessingSys_RayCastPos : ProcessingSys<CompEvent_RayCastPos, Struct_RayCastPos>
{
    protected override void Execute(in Struct_RayCastPos action)
    {
        if (FindHangPoint(action.casterID, action.fromPoint) is not { } from)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.casterID));
            return;
        }
        if (FindHangPoint(action.recipientID, action.toPoint) is not { } to)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.recipientID));
            return;
        }
        Done(action, (action.outName ?? "", FindHitPoint(from, to, FindEntityObject(action.recipientID)?.Body)));
    }

    /// <summary>Returns the point where a line enters the body's own collider; the end of the line if it hits none. So far, units have no colliders.</summary>
    internal static Vector3 FindHitPoint(Vector3 from, Vector3 to, Transform? body)
    {
        var direction = to - from;
        if (body == null || direction.LengthSquared() < 1e-6f)
        {
            return to;
        }
        foreach (var hit in Picking.RaycastAll(new Ray(from, direction)))
        {
            if (hit.Transform == body)
            {
                return hit.Point;
            }
        }
        return to;
    }
}

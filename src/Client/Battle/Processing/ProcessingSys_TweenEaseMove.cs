using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Moves entities in a straight line to a point or another entity, or along several points.</summary>
public sealed class ProcessingSys_TweenEaseMove : ProcessingSys<CompEvent_TweenEaseMove, Struct_TweenEaseMove>
{
    protected override void Execute(in Struct_TweenEaseMove action)
    {
        // eFunction is the kind of target: a point, an entity or several points.
        if (!Enum.IsDefined(action.eFunction) || (action.eFunction != E_TargetType.Entity && !Enum.IsDefined(action.eCalMethod)))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM<Enum>(Enum.IsDefined(action.eFunction) ? action.eCalMethod : action.eFunction));
            return;
        }
        var entity = FindEntityObject(action.markID)?.actorTrans.uTransform;
        if (entity == null || action is { eFunction: E_TargetType.Entity, targetID: < 1 })
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(entity == null ? action.markID : action.targetID));
            return;
        }
        var path = FindPath(action, entity);
        if (path.Length == 0)
        {
            Done(action);
            return;
        }
        var move = entity.TweenPath(path, action.duration, isSmooth: false);
        // If the target doesn't exist, the path leads to the origin, and the entity doesn't turn.
        if (action.lookAtTarget && action.eFunction != E_TargetType.LineSegment && !IsOrigin(path[0]))
        {
            move.Face(path[0]);
        }
        FinishAfterTween(action, action.markID, SetEasing(move, action.eEaseType, action.animCurve));
    }

    /// <summary>Returns the points that the entity passes. With <c>needSetToFirst</c>, puts the entity at the start.</summary>
    private static Vector3[] FindPath(in Struct_TweenEaseMove action, Transform entity)
    {
        if (action.eFunction == E_TargetType.Entity)
        {
            var target = FindPoint(action.targetID, action.eHangPoint) ?? Vector3.Zero;
            // With useMeshRaycast, the move ends at the surface of the target's model.
            return [action.useMeshRaycast
                ? ProcessingSys_RayCastPos.FindHitPoint(entity.Position, target, FindEntityObject(action.targetID)?.Body)
                : target];
        }
        var points = action.points ?? [];
        if (action.eFunction == E_TargetType.LineSegment && action.needSetToFirst && points.Length > 0)
        {
            entity.Position = points[0];
        }
        // With Gradient, the points are offsets from the entity's position.
        var from = action.eCalMethod == E_TPCalMethod.Gradient ? entity.Position : Vector3.Zero;
        return [.. points.Take(action.eFunction == E_TargetType.Pos ? 1 : points.Length).Select(point => from + point)];
    }
}

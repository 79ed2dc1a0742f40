using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Moves things straight to a point, to somebody, or along several points.</summary>
public sealed class ProcessingSys_TweenEaseMove : ProcessingSys<CompEvent_TweenEaseMove, Struct_TweenEaseMove>
{
    protected override void Execute(in Struct_TweenEaseMove action)
    {
        if (!Enum.IsDefined(action.eFunction) || (action.eFunction != E_TargetType.Entity && !Enum.IsDefined(action.eCalMethod)))
        {
            Fail(action, ErrorMsgEnum.INVALID_ENUM<Enum>(Enum.IsDefined(action.eFunction) ? action.eCalMethod : action.eFunction));
            return;
        }
        var mover = FindActor(action.markID)?.actorTrans.uTransform;
        if (mover == null || FindWay(action, mover) is not { } way)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        if (way.Length == 0)
        {
            Done(action);
            return;
        }
        var move = mover.TweenPath(way, action.duration, isSmooth: false);
        if (action.lookAtTarget && action.eFunction != E_TargetType.LineSegment)
        {
            move.Face(way[^1]);
        }
        EndWith(action, action.markID, move, action.eEaseType, action.animCurve);
    }

    /// <summary>Null when the target isn't there.</summary>
    private static Vector3[]? FindWay(in Struct_TweenEaseMove action, Transform mover)
    {
        if (action.eFunction == E_TargetType.Entity)
        {
            return FindPoint(action.targetID, action.eHangPoint) is not { } target ? null
                : action.useMeshRaycast ? [ProcessingSys_RayCastPos.Meet(mover.Position, target, FindActor(action.targetID)?.actorTrans.uTransform)]
                : [target];
        }
        var points = action.points ?? [];
        if (action.needSetToFirst && points.Length > 0)
        {
            mover.Position = points[0];
        }
        var from = action.eCalMethod == E_TPCalMethod.Gradient ? mover.Position : Vector3.Zero;
        return [.. points.Select(point => from + point)];
    }
}

using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Moves entities along curves.</summary>
public sealed class ProcessingSys_TweenEaseBezierPath : ProcessingSys<CompEvent_TweenEaseBezierPath, Struct_TweenEaseBezierPath>
{
    protected override void Execute(in Struct_TweenEaseBezierPath action)
    {
        var entity = FindEntityObject(action.markID)?.actorTrans.uTransform;
        if (entity == null)
        {
            Fail(action, ErrorMsgEnum.INVALID_MARKID(action.markID));
            return;
        }
        // The target is a fixed position, or a point on another entity.
        var isFixed = action.eFunction == E_PointMethod.Static_Pos || action.targetID < 1;
        var end = isFixed ? action.targetPos : FindPoint(action.targetID, action.eHangPoint) ?? Vector3.Zero;
        var begin = entity.Position;
        var isCurveRandom = action.eFunction == E_PointMethod.Random && action.eRandomType != E_RandomType.eNull;
        // The control points bend the curve.
        var firstControlPoint = isCurveRandom ? Vector3.Lerp(begin, end, 0.33f) + RandomOffset(action) : BezierCurve.CtrlPointHelp(begin, end, action.ctrlP_1);
        var secondControlPoint = isCurveRandom ? Vector3.Lerp(begin, end, 0.66f) + RandomOffset(action) : BezierCurve.CtrlPointHelp(begin, end, action.ctrlP_2);
        var flight = entity.TweenPath(BezierCurve.GetBezierPath(begin, firstControlPoint, secondControlPoint, end, action.pointCnt), action.duration);
        flight = action.eLookAtMode switch
        {
            E_LookAtMode.Path => flight.FaceAhead(),
            E_LookAtMode.Target => flight.Face(end),
            _ => flight,
        };
        FinishAfterTween(action, action.markID, SetEasing(flight, action.eEaseType, action.animCurve));
    }

    private static Vector3 RandomOffset(in Struct_TweenEaseBezierPath action)
    {
        var limit = action.limitVector;
        var circle = RandomPoints.InCircle() * limit.X;
        return action.eRandomType switch
        {
            E_RandomType.Line => ((Random.Shared.NextSingle() * 2) - 1) * AxisOf(limit),
            E_RandomType.InsideXYCircle => new Vector3(circle.X, circle.Y, 0),
            E_RandomType.InsideXZCircle => new Vector3(circle.X, 0, circle.Y),
            E_RandomType.InsideZYCircle => new Vector3(0, circle.X, circle.Y),
            E_RandomType.InsideSphere => RandomPoints.InSphere() * limit.X,
            E_RandomType.OnSphere => RandomPoints.OnSphere() * limit.X,
            _ => Vector3.Zero,
        };
    }

    /// <summary>Returns a vector along the first axis whose limit is greater than 0, with this limit as its length.</summary>
    private static Vector3 AxisOf(Vector3 limit) => limit switch
    {
        { X: > 0 } => new Vector3(limit.X, 0, 0),
        { Y: > 0 } => new Vector3(0, limit.Y, 0),
        { Z: > 0 } => new Vector3(0, 0, limit.Z),
        _ => throw new InvalidOperationException("!!!!!!无有效配置值~"), // no axis has a limit
    };
}

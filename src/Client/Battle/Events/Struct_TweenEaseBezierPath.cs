namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves an entity along a curve.</summary>
public struct Struct_TweenEaseBezierPath : IBattleAction
{
    /// <summary>How the end and the bend of the curve are determined.</summary>
    public E_PointMethod eFunction;

    /// <summary>Id of the entity that moves.</summary>
    public int markID;

    /// <summary>Id of the entity where the curve ends.</summary>
    public int targetID;

    /// <summary>The end of the curve if it isn't an entity.</summary>
    public Vector3 targetPos;

    public Ease eEaseType;

    /// <summary>The easing if <see cref="eEaseType"/> is unset.</summary>
    public Curve? animCurve;

    /// <summary>Duration of the flight in seconds.</summary>
    public float duration;

    /// <summary>The direction in which the entity looks while it flies.</summary>
    public E_LookAtMode eLookAtMode;

    /// <summary>The point on the target's model where the curve ends.</summary>
    public E_HangPoint eHangPoint;

    /// <summary>Number of parts into which the curve is divided.</summary>
    public int pointCnt;

    /// <summary>The area in which the control points of a random curve are scattered.</summary>
    public E_RandomType eRandomType;

    /// <summary>
    /// Size of the area in <see cref="eRandomType"/>. For a circle or sphere, x is the radius. For a line along the y axis, y is half its length, and x
    /// is 0.
    /// </summary>
    public Vector3 limitVector;

    /// <summary>
    /// The first control point, as an offset from the start: x towards the end, y upwards, z to the left. The unit is the distance between
    /// start and end.
    /// </summary>
    public Vector3 ctrlP_1;

    /// <summary>The second control point, in the same form as <see cref="ctrlP_1"/>.</summary>
    public Vector3 ctrlP_2;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_TweenEaseBezierPath"/> actions that begin together.</summary>
public sealed class CompEvent_TweenEaseBezierPath : CompEvent<Struct_TweenEaseBezierPath>;

/// <summary>A <see cref="Struct_TweenEaseBezierPath"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that moves.</param>
public sealed class TriggerData_TweenEaseBezierPath(int id, int beginFps, int endFps, Struct_TweenEaseBezierPath data)
    : TriggerData<CompEvent_TweenEaseBezierPath, Struct_TweenEaseBezierPath>(E_Action.EaseBezierPath, id, beginFps, endFps, data);

namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves an entity to a point or to another entity.</summary>
public struct Struct_TweenEaseMove : IBattleAction
{
    /// <summary>Id of the entity that moves.</summary>
    public int markID;

    /// <summary>Id of the target, if the target is an entity.</summary>
    public int targetID;

    /// <summary>Whether the target is a point, an entity or several points.</summary>
    public E_TargetType eFunction;

    /// <summary>Whether the entity turns to its target. Ignored if the target is several points.</summary>
    public bool lookAtTarget;

    /// <summary>Whether the movement ends at the surface of the target's model, instead of the point <see cref="eHangPoint"/>.</summary>
    public bool useMeshRaycast;

    /// <summary>How the speed changes on the way.</summary>
    public Ease eEaseType;

    /// <summary>How the speed changes if <see cref="eEaseType"/> is unset.</summary>
    public Curve? animCurve;

    /// <summary>Duration of the movement in seconds.</summary>
    public float duration;

    /// <summary>The points to which the entity moves, one after another. Not used if the target is an entity.</summary>
    public Vector3[]? points;

    /// <summary>Whether <see cref="points"/> are positions or offsets from the entity's position.</summary>
    public E_TPCalMethod eCalMethod;

    /// <summary>The point on the target's model where the movement ends.</summary>
    public E_HangPoint eHangPoint;

    /// <summary>Not used.</summary>
    public bool needCache;

    /// <summary>Whether the entity is put at the first of several points before it moves.</summary>
    public bool needSetToFirst;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_TweenEaseMove"/> actions that begin together.</summary>
public sealed class CompEvent_TweenEaseMove : CompEvent<Struct_TweenEaseMove>;

/// <summary>A <see cref="Struct_TweenEaseMove"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that moves.</param>
public sealed class TriggerData_EaseMove(int id, int beginFps, int endFps, Struct_TweenEaseMove data)
    : TriggerData<CompEvent_TweenEaseMove, Struct_TweenEaseMove>(E_Action.EaseMove, id, beginFps, endFps, data);

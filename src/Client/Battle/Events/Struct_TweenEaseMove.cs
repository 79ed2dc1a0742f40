namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves an entity to a point or to another entity.</summary>
public struct Struct_TweenEaseMove : IBattleAction
{
    public int markID;
    public int targetID;
    public E_TargetType eFunction;
    public bool lookAtTarget;
    public bool useMeshRaycast;
    public Ease eEaseType;
    public Curve? animCurve;
    public float duration;
    public Vector3[]? points;
    public E_TPCalMethod eCalMethod;
    public E_HangPoint eHangPoint;
    public bool needCache;
    public bool needSetToFirst;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_TweenEaseMove : CompEvent<Struct_TweenEaseMove>;

public sealed class TriggerData_EaseMove(int id, int beginFps, int endFps, Struct_TweenEaseMove data)
    : TriggerData<CompEvent_TweenEaseMove, Struct_TweenEaseMove>(E_Action.EaseMove, id, beginFps, endFps, data);

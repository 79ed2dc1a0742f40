namespace Vantor.Battle.Components.Events;

/// <summary>An action that moves an entity along a curve.</summary>
public struct Struct_TweenEaseBezierPath : IBattleAction
{
    public E_PointMethod eFunction;
    public int markID;
    public int targetID;
    public Vector3 targetPos;
    public Ease eEaseType;
    public Curve? animCurve;
    public float duration;
    public E_LookAtMode eLookAtMode;
    public E_HangPoint eHangPoint;
    public int pointCnt;
    public E_RandomType eRandomType;
    public Vector3 limitVector;
    public Vector3 ctrlP_1;
    public Vector3 ctrlP_2;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_TweenEaseBezierPath : CompEvent<Struct_TweenEaseBezierPath>;

public sealed class TriggerData_TweenEaseBezierPath(int id, int beginFps, int endFps, Struct_TweenEaseBezierPath data)
    : TriggerData<CompEvent_TweenEaseBezierPath, Struct_TweenEaseBezierPath>(E_Action.EaseBezierPath, id, beginFps, endFps, data);

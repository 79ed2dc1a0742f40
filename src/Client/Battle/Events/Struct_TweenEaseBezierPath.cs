using Vantor.Battle.Define;

namespace Vantor.Battle.Components.Events;

/// <summary>Sends something along a curve.</summary>
public struct Struct_TweenEaseBezierPath
{
    public short eFunction;
    public int markID;
    public int targetID;
    public Vector3 targetPos;
    public short eEaseType;
    public Curve? animCurve;
    public float duration;
    public short eLookAtMode;
    public short eHangPoint;
    public int pointCnt;
    public short eRandomType;
    public Vector3 limitVector;
    public Vector3 ctrlP_1;
    public Vector3 ctrlP_2;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_TweenEaseBezierPath : CompEvent<Struct_TweenEaseBezierPath>;

public sealed class TriggerData_TweenEaseBezierPath(int id, int beginFps, int endFps, Struct_TweenEaseBezierPath data)
    : TriggerData<Struct_TweenEaseBezierPath>(E_Action.EaseBezierPath, id, beginFps, endFps, data);

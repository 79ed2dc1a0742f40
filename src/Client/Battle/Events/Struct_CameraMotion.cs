namespace Vantor.Battle.Components.Events;

/// <summary>An action that shakes the camera.</summary>
public struct Struct_CameraMotion : IBattleAction
{
    public int markID;
    public float axis_X;
    public float axis_Z;
    public float animSpeed;
    public float duration;
    public int priority;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_CameraMotion : CompEvent<Struct_CameraMotion>;

public sealed class TriggerData_CameraMotion(int id, int beginFps, int endFps, Struct_CameraMotion data)
    : TriggerData<CompEvent_CameraMotion, Struct_CameraMotion>(E_Action.CameraMotion, id, beginFps, endFps, data);

namespace Vantor.Battle.Components.Events;

/// <summary>An action that shakes an entity.</summary>
public struct Struct_TweenShake : IBattleAction
{
    public E_ShakeType eFunction;
    public int markID;
    public Ease eEaseType;
    public Curve? animCurve;
    public float duration;
    public float strength;
    public float randomness;
    public int vibrato;
    public bool fadeOut;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_TweenShake : CompEvent<Struct_TweenShake>;

public sealed class TriggerData_TweenShake(int id, int beginFps, int endFps, Struct_TweenShake data)
    : TriggerData<CompEvent_TweenShake, Struct_TweenShake>(E_Action.TweenShake, id, beginFps, endFps, data);

namespace Vantor.Battle.Components.Events;

/// <summary>An action that sets a trigger of an entity's animator.</summary>
public struct Struct_Animation : IBattleAction
{
    public int markID;
    public E_AnimState eAnimState;
    public float random;
    public string? trigger;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Animation : CompEvent<Struct_Animation>;

public sealed class TriggerData_Animation(int id, int beginFps, int endFps, Struct_Animation data)
    : TriggerData<CompEvent_Animation, Struct_Animation>(E_Action.Animation, id, beginFps, endFps, data);

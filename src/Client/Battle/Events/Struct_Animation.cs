namespace Vantor.Battle.Components.Events;

/// <summary>Pulls a trigger of an actor's animator.</summary>
public struct Struct_Animation : IBattleAction
{
    public int markID;
    public E_AnimState eAnimState;
    public float random;
    public string? trigger;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Animation : CompEvent<Struct_Animation>;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that lets a behaviour continue only if a condition is met.</summary>
public struct Struct_ConditionBranch : IBattleAction
{
    public short eFunction;
    public float parameter;
    public E_ValueCondition conditionEnum;
    public float conditionValue;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_ConditionBranch : CompEvent<Struct_ConditionBranch>;

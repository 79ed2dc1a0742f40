namespace Vantor.Battle.Components.Events;

/// <summary>Goes on in one of two ways.</summary>
public struct Struct_ConditionBranch : IBattleAction
{
    public short eFunction;
    public float parameter;
    public E_ValueCondition conditionEnum;
    public float conditionValue;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_ConditionBranch : CompEvent<Struct_ConditionBranch>;

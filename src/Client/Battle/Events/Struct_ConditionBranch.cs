namespace Vantor.Battle.Components.Events;

/// <summary>Goes on in one of two ways.</summary>
public struct Struct_ConditionBranch
{
    public short eFunction;
    public float parameter;
    public short conditionEnum;
    public float conditionValue;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_ConditionBranch : CompEvent<Struct_ConditionBranch>;

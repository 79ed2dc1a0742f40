namespace Vantor.Battle.Components.Events;

/// <summary>An action that lets a behaviour continue only if a condition is met.</summary>
public struct Struct_ConditionBranch : IBattleAction
{
    /// <summary>1 if the values are compared; otherwise the behaviour always continues.</summary>
    public short eFunction;

    /// <summary>The value to the left of the comparison.</summary>
    public float parameter;

    public E_ValueCondition conditionEnum;

    /// <summary>The value to the right of the comparison.</summary>
    public float conditionValue;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_ConditionBranch"/> actions that begin together.</summary>
public sealed class CompEvent_ConditionBranch : CompEvent<Struct_ConditionBranch>;

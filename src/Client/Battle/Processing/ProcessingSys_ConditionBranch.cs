using Vantor.Battle.Components.Events;

namespace Vantor.Battle.Processing;

/// <summary>Lets a behaviour continue only if a condition is met.</summary>
public sealed class ProcessingSys_ConditionBranch : ProcessingSys<CompEvent_ConditionBranch, Struct_ConditionBranch>
{
    /// <summary>If eFunction has this value, the condition compares two numbers. Otherwise the condition is always met.</summary>
    internal const short Compares = 1;

    protected override void Execute(in Struct_ConditionBranch action)
    {
        if (action.eFunction != Compares || IsMet(action.parameter, action.conditionEnum, action.conditionValue))
        {
            Done(action);
        }
    }

    private static bool IsMet(float value, E_ValueCondition condition, float other) => condition switch
    {
        E_ValueCondition.Equal => MathF.Abs(value - other) < 0.001f,
        E_ValueCondition.Greater => value > other,
        E_ValueCondition.Less => value < other,
        E_ValueCondition.GEqual => value >= other,
        E_ValueCondition.LEqual => value <= other,
        _ => false,
    };
}

namespace Vantor.Battle.Components.Events;

/// <summary>An action that draws one of several values, and passes it to <see cref="onFinished"/>.</summary>
public struct Struct_Random : IBattleAction
{
    /// <summary>An <see cref="E_AnimRandomType"/>: whether the weights are used.</summary>
    public short eFunction;

    /// <summary>The values.</summary>
    public List<float>? randomSet;

    /// <summary>The weight of each value.</summary>
    public List<int>? randomWeight;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Random"/> actions that begin together.</summary>
public sealed class CompEvent_Random : CompEvent<Struct_Random>;

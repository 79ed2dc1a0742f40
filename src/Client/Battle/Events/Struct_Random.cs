namespace Vantor.Battle.Components.Events;

/// <summary>An action that draws one of several values.</summary>
public struct Struct_Random : IBattleAction
{
    public short eFunction;
    public List<float>? randomSet;
    public List<int>? randomWeight;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Random : CompEvent<Struct_Random>;

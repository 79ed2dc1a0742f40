namespace Vantor.Battle.Components.Events;

/// <summary>A way of a behaviour has come to its end.</summary>
public struct Struct_EndOver : IBattleAction
{
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_EndOver : CompEvent<Struct_EndOver>;

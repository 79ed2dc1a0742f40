namespace Vantor.Battle.Components.Events;

/// <summary>Tells everyone a word.</summary>
public struct Struct_PostEvent : IBattleAction
{
    public string? eventName;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_PostEvent : CompEvent<Struct_PostEvent>;

namespace Vantor.Battle.Components.Events;

/// <summary>Tells everyone a word.</summary>
public struct Struct_PostEvent
{
    public string? eventName;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_PostEvent : CompEvent<Struct_PostEvent>;

namespace Vantor.Battle.Components.Events;

/// <summary>A behaviour begins.</summary>
public struct Struct_StartUp
{
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_StartUp : CompEvent<Struct_StartUp>;

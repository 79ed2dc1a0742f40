namespace Vantor.Battle.Components.Events;

/// <summary>A behaviour is over.</summary>
public struct Struct_EndOver
{
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_EndOver : CompEvent<Struct_EndOver>;

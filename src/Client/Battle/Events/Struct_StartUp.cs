namespace Vantor.Battle.Components.Events;

/// <summary>A behaviour begins.</summary>
public struct Struct_StartUp : IBattleAction
{
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_StartUp : CompEvent<Struct_StartUp>;

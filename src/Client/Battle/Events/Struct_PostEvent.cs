namespace Vantor.Battle.Components.Events;

/// <summary>An action that publishes an event by its name.</summary>
public struct Struct_PostEvent : IBattleAction
{
    /// <summary>For example "CoreBuildingDestroy", when a core has been destroyed.</summary>
    public string? eventName;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_PostEvent"/> actions that begin together.</summary>
public sealed class CompEvent_PostEvent : CompEvent<Struct_PostEvent>;

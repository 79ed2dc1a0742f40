namespace Vantor.Battle.Components.Events;

/// <summary>The first action of a behaviour. It only starts the actions that follow.</summary>
public struct Struct_StartUp : IBattleAction
{
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_StartUp"/> actions that begin together.</summary>
public sealed class CompEvent_StartUp : CompEvent<Struct_StartUp>;

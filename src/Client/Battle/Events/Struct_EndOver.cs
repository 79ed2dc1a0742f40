namespace Vantor.Battle.Components.Events;

/// <summary>The action at the end of a behaviour. It only calls <see cref="onFinished"/>, so that <c>Sys_BevAgent</c> can end the behaviour.</summary>
public struct Struct_EndOver : IBattleAction
{
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_EndOver"/> actions that begin together.</summary>
public sealed class CompEvent_EndOver : CompEvent<Struct_EndOver>;

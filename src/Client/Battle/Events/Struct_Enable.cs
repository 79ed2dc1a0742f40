namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows or hides an entity.</summary>
public struct Struct_Enable : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    public bool enable;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Enable"/> actions that begin together.</summary>
public sealed class CompEvent_Enable : CompEvent<Struct_Enable>;

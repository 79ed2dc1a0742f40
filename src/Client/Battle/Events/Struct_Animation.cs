namespace Vantor.Battle.Components.Events;

/// <summary>An action that sets a trigger of an entity's animator.</summary>
public struct Struct_Animation : IBattleAction
{
    /// <summary>The entity's number in the battle.</summary>
    public int markID;

    /// <summary>The state to whose animations the trigger belongs. The entity's own state stays as it is.</summary>
    public E_AnimState eAnimState;

    /// <summary>Selects one of several variants of the animation.</summary>
    public float random;

    /// <summary>Name of the trigger in the animator.</summary>
    public string? trigger;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Animation"/> actions that begin in the same tick.</summary>
public sealed class CompEvent_Animation : CompEvent<Struct_Animation>;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that sets a trigger of an entity's animator.</summary>
public struct Struct_Animation : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>The state, such as walking, whose animations have this trigger. The entity itself doesn't change to this state.</summary>
    public E_AnimState eAnimState;

    /// <summary>The animator's parameter "Random", meant to select one of several variants of the animation. No animator uses it yet.</summary>
    public float random;

    /// <summary>Name of the trigger in the animator.</summary>
    public string? trigger;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Animation"/> actions that begin in the same tick.</summary>
public sealed class CompEvent_Animation : CompEvent<Struct_Animation>;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that plays an animation of an entity, without changing the entity's state.</summary>
public struct Struct_Animation : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>The state to which the animation belongs, such as walking.</summary>
    public E_AnimState eAnimState;

    /// <summary>The animator's parameter "Random", meant to select a variant of the animation. Not used yet.</summary>
    public float random;

    /// <summary>Name of the animator's trigger that starts the animation.</summary>
    public string? trigger;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Animation"/> actions that begin together.</summary>
public sealed class CompEvent_Animation : CompEvent<Struct_Animation>;

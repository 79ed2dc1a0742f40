namespace Vantor.Battle.Components.Events;

/// <summary>An action that reports when an entity's animation reaches certain moments, whose times are called dt.</summary>
public struct Struct_DTAnimation : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>Hash of the animation's name in the animator.</summary>
    public int hashID;

    /// <summary>The moments to report. They are removed from the list once they have passed.</summary>
    public List<AnimEvent>? eventSet;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_DTAnimation"/> actions that begin in the same tick.</summary>
public sealed class CompEvent_DTAnimation : CompEvent<Struct_DTAnimation>;

namespace Vantor.Battle.Components.Events;

/// <summary>An action that watches an entity's animation, and calls <see cref="onFinished"/> whenever a certain moment of it has passed.</summary>
public struct Struct_DTAnimation : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    /// <summary>Hash of the animation's name in the animator.</summary>
    public int hashID;

    /// <summary>The moments that are still to come, as shares of the animation's length. Such a share is called dt.</summary>
    public List<AnimEvent>? eventSet;

    /// <summary>Called with the number of each moment, and once more after the last one.</summary>
    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_DTAnimation"/> actions that begin together.</summary>
public sealed class CompEvent_DTAnimation : CompEvent<Struct_DTAnimation>;

namespace Vantor.Battle.Components.Events;

/// <summary>
/// Actions of one kind that begin in the same tick. The component is on an entity that exists only for it and is destroyed when all actions have ended.
/// </summary>
public abstract class CompEvent<T> : IAutoReset where T : struct, IBattleAction
{
    /// <summary>The actions. The list is reused: only add to it.</summary>
    public readonly List<T> structs = [];

    public void Reset() => structs.Clear();
}

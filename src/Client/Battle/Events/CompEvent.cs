namespace Vantor.Battle.Components.Events;

/// <summary>
/// Actions of one kind that begin in the same tick. This component has an entity of its own, which is destroyed when all actions have ended.
/// </summary>
public abstract class CompEvent<T> : IAutoReset where T : struct, IBattleAction
{
    /// <summary>The actions that haven't ended yet. Don't keep the list: later events reuse it.</summary>
    public readonly List<T> structs = [];

    public void Reset() => structs.Clear();
}

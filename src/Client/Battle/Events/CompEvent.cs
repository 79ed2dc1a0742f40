namespace Vantor.Battle.Components.Events;

/// <summary>An event: the actions of one kind that begin together.</summary>
public abstract class CompEvent<T> : IAutoReset where T : struct, IBattleAction
{
    /// <summary>The actions that still have to be processed. Don't keep the list: later events reuse it.</summary>
    public readonly List<T> structs = [];

    public void Reset() => structs.Clear();
}

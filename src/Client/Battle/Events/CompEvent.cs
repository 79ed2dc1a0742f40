namespace Vantor.Battle.Components.Events;

/// <summary>
/// An event: the actions of one kind that begin in the same tick. It belongs to an invisible entity without other components, which is destroyed when
/// the list of actions is empty.
/// </summary>
public abstract class CompEvent<T> : IAutoReset where T : struct, IBattleAction
{
    /// <summary>
    /// The actions that still have to be processed. Those that continue by themselves, such as flights, are removed when they begin. Don't keep the list:
    /// later events reuse it.
    /// </summary>
    public readonly List<T> structs = [];

    public void Reset() => structs.Clear();
}

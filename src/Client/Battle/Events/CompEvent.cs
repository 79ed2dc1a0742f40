namespace Vantor.Battle.Components.Events;

/// <summary>What is to be done within one tick, of one kind. The entity that carries it goes when all is done.</summary>
public abstract class CompEvent<T> : IAutoReset where T : struct, IBattleAction
{
    /// <summary>Used again and again: add to it.</summary>
    public readonly List<T> structs = [];

    public void Reset() => structs.Clear();
}

namespace Vantor.Battle.Components.Events;

/// <summary>Something to be done in a battle, with all that is needed for it.</summary>
public interface IBattleAction
{
    /// <summary>Told how it has ended; null when nobody waits.</summary>
    Action<FinishedCallBackParams>? onFinished { get; }
}

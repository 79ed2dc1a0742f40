namespace Vantor.Battle.Components.Events;

/// <summary>An action in a battle, with everything that is needed to carry it out.</summary>
public interface IBattleAction
{
    /// <summary>Called with the result of the action; null if nobody needs it.</summary>
    Action<FinishedCallBackParams>? onFinished { get; }
}

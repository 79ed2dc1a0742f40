namespace Vantor.Battle.Components.Events;

/// <summary>An action in a battle, with everything that is needed to carry it out.</summary>
public interface IBattleAction
{
    /// <summary>Called with the result of the action; can be null.</summary>
    Action<FinishedCallBackParams>? onFinished { get; }
}

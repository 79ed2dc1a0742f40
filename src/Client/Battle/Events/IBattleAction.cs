namespace Vantor.Battle.Components.Events;

/// <summary>An action in a battle, with everything that is needed to carry it out.</summary>
public interface IBattleAction
{
    /// <summary>The callback for when the action has finished or failed; null for none.</summary>
    Action<FinishedCallBackParams>? onFinished { get; }
}

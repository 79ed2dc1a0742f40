namespace Vantor.Battle.Components.Events;

/// <summary>An action in a battle. Each kind of action is a struct with everything that is needed to carry out the action.</summary>
public interface IBattleAction
{
    /// <summary>The callback for when the action has finished or failed; null for none.</summary>
    Action<FinishedCallBackParams>? onFinished { get; }
}

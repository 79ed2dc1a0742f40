namespace Vantor.Controller.Scene;

/// <summary>A view that was entered.</summary>
/// <param name="onBack">Ends it when the history leaves it; told the view that comes next, or eNONE when the player leaves the game.</param>
public readonly record struct History(E_ViewStatus view, Action<E_ViewStatus>? onBack);

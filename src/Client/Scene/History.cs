namespace Vantor.Controller.Scene;

/// <summary>An entry in the history of views.</summary>
/// <param name="onBack">Ends the view when it leaves the history. Gets the next view, or eNONE if the player leaves the game.</param>
public readonly record struct History(E_ViewStatus view, Action<E_ViewStatus>? onBack);

namespace Vantor.Controller.Scene;

/// <summary>An entry in the history of views.</summary>
/// <param name="onBack">Ends the view when it leaves the history. The argument is the next view; eNONE means that the view must end without a transition.</param>
public readonly record struct History(E_ViewStatus view, Action<E_ViewStatus>? onBack);

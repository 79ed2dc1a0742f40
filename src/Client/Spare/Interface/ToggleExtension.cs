namespace Vantor.UI.Compents;

/// <summary>An extension method that listens to a toggle, a control that is on or off.</summary>
public static class ToggleExtension
{
    /// <summary>Calls the callback whenever the toggle's value changes, also when code changes it.</summary>
    public static void RegOnValueChangedEvent(this Toggle toggle, Action<bool> action) => toggle.Changed.Add(action);
}

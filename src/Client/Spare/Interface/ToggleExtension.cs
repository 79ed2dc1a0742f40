namespace Vantor.UI.Compents;

public static class ToggleExtension
{
    /// <summary>Every change is told, also one by code.</summary>
    public static void RegOnValueChangedEvent(this Toggle toggle, Action<bool> action) => toggle.Changed.Add(action);
}

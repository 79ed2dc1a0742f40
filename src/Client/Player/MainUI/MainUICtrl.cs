namespace Vantor.UI.Main;

/// <summary>Raises an event when the main screen becomes visible again.</summary>
public sealed class MainUICtrl : Component
{
    public event Action? OnEnableEvent;

    protected override void Activated() => OnEnableEvent?.Invoke();
}

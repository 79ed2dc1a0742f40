namespace Vantor.UI.Main;

/// <summary>Tells the main screen that it is seen again.</summary>
public sealed class MainUICtrl : Component
{
    public event Action? OnEnableEvent;

    protected override void Activated() => OnEnableEvent?.Invoke();
}

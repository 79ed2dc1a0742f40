namespace Vantor.UI.Main;

/// <summary>Tells the main screen whenever its skin appears again.</summary>
public sealed class MainUICtrl : Component
{
    public event Action? OnEnableEvent;

    protected override void Activated() => OnEnableEvent?.Invoke();
}

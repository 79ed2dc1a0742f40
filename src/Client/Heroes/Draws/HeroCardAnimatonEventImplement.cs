namespace Vantor.UI.HeroCard;

/// <summary>Receives the animation events of the altar from which drawn cards rise. It must be on the same object as the altar's animator.</summary>
public sealed class HeroCardAnimatonEventImplement : Component
{
    /// <summary>Raised when the altar has come to rest, and again every few seconds while it rests.</summary>
    public event Action? OnShowButton;

    /// <summary>Raised when the cards have risen from the altar.</summary>
    public event Action? OnShowCard;

    public void showButton() => OnShowButton?.Invoke();

    public void showCard() => OnShowCard?.Invoke();
}

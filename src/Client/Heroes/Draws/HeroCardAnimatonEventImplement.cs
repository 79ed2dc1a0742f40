namespace Vantor.UI.HeroCard;

/// <summary>Stands beside the altar's animator, whose clips call it.</summary>
public sealed class HeroCardAnimatonEventImplement : Component
{
    /// <summary>The altar is at rest.</summary>
    public event Action? OnShowButton;

    /// <summary>The cards have risen.</summary>
    public event Action? OnShowCard;

    public void showButton() => OnShowButton?.Invoke();

    public void showCard() => OnShowCard?.Invoke();
}

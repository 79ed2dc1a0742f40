namespace Vantor.UI.HeroCard;

/// <summary>
/// Belongs to a card that turns into another item. The card's animation calls <see cref="_changeIcon"/> when the picture has
/// to change.
/// </summary>
[ForContent]
public sealed class GoodsItemChangeImplement : Component
{
    /// <summary>Raised when the card's picture has to change.</summary>
    public event Action? OnChange;

    public void _changeIcon() => OnChange?.Invoke();
}

namespace Vantor.UI.HeroCard;

/// <summary>Stands beside a card that turns into something else: its animation calls this when the picture is to change.</summary>
public sealed class GoodsItemChangeImplement : Component
{
    public event Action? OnChange;

    public void _changeIcon() => OnChange?.Invoke();
}

namespace Vantor.UI.HeroCard;

/// <summary>Stands beside a large card, whose animation calls it.</summary>
public sealed class HeroCardAnimatonEventImplement2 : Component
{
    /// <summary>How much the card has counted up to.</summary>
    private int _Count;

    /// <summary>The player has seen the card, and the next one may come.</summary>
    public event Action? OnShowUI;

    /// <summary>The card shows one more.</summary>
    public event Action<int>? OnCoundAdd;

    public void SetCount(int count) => _Count = count;

    public void showUI() => OnShowUI?.Invoke();

    public void _CountAdd() => OnCoundAdd?.Invoke(++_Count);
}

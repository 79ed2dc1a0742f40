namespace Vantor.UI.HeroCard;

/// <summary>The events of a large card, triggered by the HeroCard on the same object.</summary>
public sealed class HeroCardAnimatonEventImplement2 : Component
{
    /// <summary>The count that the card shows now.</summary>
    private int _Count;

    /// <summary>Raised when the card has been shown long enough and the next one can follow.</summary>
    public event Action? OnShowUI;

    /// <summary>Raised when the card's count goes up; the argument is the new count.</summary>
    public event Action<int>? OnCoundAdd;

    public void SetCount(int count) => _Count = count;

    public void showUI() => OnShowUI?.Invoke();

    public void _CountAdd() => OnCoundAdd?.Invoke(++_Count);
}

namespace Vantor.UI.HeroCard;

/// <summary>The events of a large card, triggered by the HeroCard on the same object.</summary>
public sealed class HeroCardAnimatonEventImplement2 : Component
{
    /// <summary>The number of drawn items that the card shows now. It counts up after the card has turned over.</summary>
    private int _Count;

    /// <summary>Raised when the card has been shown long enough and the next one can follow.</summary>
    public event Action? OnShowUI;

    /// <summary>Raised when the shown number of items goes up; the argument is the new number.</summary>
    public event Action<int>? OnCoundAdd;

    public void SetCount(int count) => _Count = count;

    /// <summary>Reports that the next card can follow.</summary>
    public void showUI() => OnShowUI?.Invoke();

    /// <summary>Adds 1 to the shown number of items, and raises <see cref="OnCoundAdd"/>.</summary>
    public void _CountAdd() => OnCoundAdd?.Invoke(++_Count);
}

namespace Vantor.UI.HeroCard;

/// <summary>The events of a large card, triggered by the HeroCard on the same object.</summary>
public sealed class HeroCardAnimatonEventImplement2 : Component
{
    /// <summary>How many copies of the drawn hero or item the card shows now, as "X3".</summary>
    private int _Count;

    /// <summary>Raised when the card has been shown long enough and the next one can follow.</summary>
    public event Action? OnShowUI;

    /// <summary>Raised when the number of copies goes up; the argument is the new number.</summary>
    public event Action<int>? OnCoundAdd;

    public void SetCount(int count) => _Count = count;

    /// <summary>Reports that the next card can follow.</summary>
    public void showUI() => OnShowUI?.Invoke();

    /// <summary>Adds 1 to the number of copies, and raises <see cref="OnCoundAdd"/>.</summary>
    public void _CountAdd() => OnCoundAdd?.Invoke(++_Count);
}

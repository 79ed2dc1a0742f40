namespace Vantor.UI.HeroCard;

/// <summary>Raises the events of the large card that presents a drawn hero or drawn items.</summary>
public sealed class HeroCardAnimatonEventImplement2 : Component
{
    /// <summary>The number that the card has reached while it counts up the drawn items.</summary>
    private int _Count;

    /// <summary>Raised when the card has been shown long enough and the next one can follow.</summary>
    public event Action? OnShowUI;

    /// <summary>Raised in each frame while the card counts up the drawn items; the argument is the number to show.</summary>
    public event Action<int>? OnCoundAdd;

    public void SetCount(int count) => _Count = count;

    /// <summary>Reports that the next card can follow.</summary>
    public void showUI() => OnShowUI?.Invoke();

    /// <summary>Adds 1 to the number of items, and raises <see cref="OnCoundAdd"/>.</summary>
    public void _CountAdd() => OnCoundAdd?.Invoke(++_Count);
}

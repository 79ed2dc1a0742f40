namespace Vantor.Engine;

/// <summary>One choice of several, from a list that opens at a touch.</summary>
public sealed class Dropdown : Control
{
    public Label? Caption;

    [Saved] private int _value;
    [Saved] private List<string> _options = [];

    public Listeners<int> Changed { get; } = new();

    public IReadOnlyList<string> Options => _options;

    /// <summary>The number of the chosen option.</summary>
    public int Value { get => _value; set => _value = value; }

    public void SetOptions(IEnumerable<string> options) => _options = [.. options];
}

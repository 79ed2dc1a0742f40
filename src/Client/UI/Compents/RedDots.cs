namespace Vantor.UI.Compents;

/// <summary>
/// Red dots that update themselves: twice a second, a dot's rule decides whether the dot is visible. A rule must be fast and change nothing. Add a dot
/// with <see cref="ControlIndex.ShowWhile"/>, <see cref="ControlIndex.ShowCount"/> or <see cref="TabCtrl.ShowWhile"/>.
/// </summary>
public sealed class RedDots : Component
{
    private const float _checkInterval = 0.5f;

    private readonly List<(SceneObject Dot, Action Update)> _dots = [];
    private double _nextCheck;

    public void ShowWhile(SceneObject dot, Func<bool> isVisible) => Add(dot, () => dot.SetActive(isVisible()));

    public void ShowCount(SceneObject dot, Func<int> count)
    {
        var number = dot.GetComponentInChildren<Label>(includeInactive: true)!;
        Add(dot, () =>
        {
            var currentCount = count();
            dot.SetActive(currentCount > 0);
            number.Text = currentCount.ToString();
        });
    }

    protected override void Frame()
    {
        if (Time.Now < _nextCheck)
        {
            return;
        }
        _nextCheck = Time.Now + _checkInterval;
        foreach (var (_, update) in _dots)
        {
            update();
        }
    }

    /// <summary>Adds a dot and updates it at once. A new rule replaces the dot's old rule.</summary>
    private void Add(SceneObject dot, Action update)
    {
        _dots.RemoveAll(known => known.Dot == dot);
        _dots.Add((dot, update));
        update();
    }
}

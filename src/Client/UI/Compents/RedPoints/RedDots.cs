namespace Vantor.UI.Compents;

/// <summary>
/// Red dots that update themselves: twice a second, each calls its rule to find out whether it is visible. A rule must be
/// fast and change nothing. Add a dot with <see cref="ControlIndex.ShowWhile"/>.
/// </summary>
public sealed class RedDots : Component
{
    public const float CheckInterval = 0.5f;

    private readonly List<(SceneObject Dot, Func<bool> IsVisible)> _rules = [];
    private double _nextCheck;

    public void Add(SceneObject dot, Func<bool> isVisible)
    {
        _rules.Add((dot, isVisible));
        dot.SetActive(isVisible());
    }

    protected override void Frame()
    {
        if (Time.Now < _nextCheck)
        {
            return;
        }
        _nextCheck = Time.Now + CheckInterval;
        foreach (var (dot, isVisible) in _rules)
        {
            dot.SetActive(isVisible());
        }
    }
}

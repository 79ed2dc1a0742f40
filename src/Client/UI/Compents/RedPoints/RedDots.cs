namespace Vantor.UI.Compents;

/// <summary>
/// Red dots that look by themselves: twice a second each asks its rule whether something waits, so nobody has to tell them.
/// A rule is quick and changes nothing. <see cref="ControlIndex.ShowWhile"/> adds one.
/// </summary>
public sealed class RedDots : Component
{
    public const float Pause = 0.5f;

    private readonly List<(SceneObject Dot, Func<bool> IsWaiting)> _rules = [];
    private double _nextLook;

    public void Add(SceneObject dot, Func<bool> isWaiting)
    {
        _rules.Add((dot, isWaiting));
        dot.SetActive(isWaiting());
    }

    protected override void Frame()
    {
        if (Time.Now < _nextLook)
        {
            return;
        }
        _nextLook = Time.Now + Pause;
        foreach (var (dot, isWaiting) in _rules)
        {
            dot.SetActive(isWaiting());
        }
    }
}

namespace Vantor.UI.Compents;

/// <summary>A button that goes on while it is held. The press itself is the button's own.</summary>
public sealed class RepeatButton : Component
{
    private const double _patience = 0.4;
    private const double _pause = 0.08;

    private double _next = double.PositiveInfinity;

    /// <summary>Each time anew while the finger stays.</summary>
    public event Action? onPress;

    /// <summary>The finger has stayed: the click that ends this counts no more.</summary>
    public bool HasRepeated { get; private set; }

    /// <summary>Does no more until it is pressed again.</summary>
    public void Release() => _next = double.PositiveInfinity;

    protected override void Created()
    {
        UITools.GetInstance().AddTriggersListener(Owner, PointerRole.Down, () => (_next, HasRepeated) = (Time.Now + _patience, false));
        UITools.GetInstance().AddTriggersListener(Owner, PointerRole.Up, Release);
    }

    /// <summary>A hidden button isn't held any more.</summary>
    protected override void Deactivated() => Release();

    protected override void Frame()
    {
        if (Time.Now >= _next)
        {
            _next = Time.Now + _pause;
            HasRepeated = true;
            onPress?.Invoke();
        }
    }
}

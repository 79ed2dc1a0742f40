namespace Vantor.UI.Compents;

/// <summary>Repeats the action of a button while the player holds it down. The button itself handles a short click.</summary>
public sealed class RepeatButton : Component
{
    private const double _firstDelaySeconds = 0.4;
    private const double _intervalSeconds = 0.08;

    /// <summary>Time of the next repetition; infinite while the button isn't held down.</summary>
    private double _next = double.PositiveInfinity;

    /// <summary>Raised again and again while the player holds the button down. Despite its name, not raised by a short click.</summary>
    public event Action? onPress;

    /// <summary>Whether the button has repeated its action since it was pressed. The button's click handler should then do nothing.</summary>
    public bool HasRepeated { get; private set; }

    /// <summary>Stops repeating until the button is pressed again.</summary>
    public void Release() => _next = double.PositiveInfinity;

    protected override void Created()
    {
        UITools.GetInstance().AddTriggersListener(Owner, PointerEventKind.Down, () => (_next, HasRepeated) = (Time.Now + _firstDelaySeconds, false));
        UITools.GetInstance().AddTriggersListener(Owner, PointerEventKind.Up, Release);
    }

    /// <summary>Stops repeating when the button is hidden.</summary>
    protected override void Deactivated() => Release();

    protected override void Frame()
    {
        if (Time.Now >= _next)
        {
            _next = Time.Now + _intervalSeconds;
            HasRepeated = true;
            onPress?.Invoke();
        }
    }
}

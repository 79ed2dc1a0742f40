namespace Vantor.UI.Main;

/// <summary>Base class for displays that count to a new value. Disabled while the value stays the same.</summary>
public abstract class CountingCtrl : Component
{
    /// <summary>Maximum duration of a change, in seconds. Small changes are faster because of <see cref="MiniSpeed"/>.</summary>
    private const double MaxDuration = 2;

    /// <summary>Change of the shown number per second.</summary>
    private double Speed;

    protected CountingCtrl() => Enabled = false;

    /// <summary>The value that is shown now.</summary>
    protected double _LastValue { get; private set; }

    /// <summary>The value to count to; -1 before the first value.</summary>
    protected double _CurValue { get; private set; } = -1;

    /// <summary>Minimum speed, in units per second.</summary>
    protected abstract double MiniSpeed { get; }

    protected abstract void Show(double value);

    /// <summary>Shows a value at once, without counting.</summary>
    protected void ShowAtOnce(double value)
    {
        _LastValue = _CurValue = value;
        Enabled = false;
        Show(value);
    }

    /// <summary>Starts counting to a value. A change that is still running is completed at once.</summary>
    protected void CountTo(double value)
    {
        var difference = value - _CurValue;
        Speed = Math.Sign(difference) * Math.Max(Math.Abs(difference) / MaxDuration, MiniSpeed);
        _LastValue = _CurValue;
        _CurValue = value;
        Enabled = true;
    }

    protected override void Frame()
    {
        _LastValue += Speed * Time.Delta;
        var isValueReached = (_LastValue - _CurValue) * Speed >= 0; // works for growing and shrinking values
        if (isValueReached)
        {
            Enabled = false; // calls Deactivated, which shows the final value
            return;
        }
        Show(_LastValue);
    }

    /// <summary>Shows the final value. Also called at the end of a change.</summary>
    protected abstract override void Deactivated();
}

namespace Vantor.UI.Main;

/// <summary>Goes to each new value in about two seconds. It costs nothing while it stands still.</summary>
public abstract class CountingCtrl : Component
{
    /// <summary>Seconds for a change, unless the least speed is faster.</summary>
    private const double MaxDuration = 2;

    private double Speed;

    protected CountingCtrl() => Enabled = false;

    /// <summary>What is shown.</summary>
    protected double _LastValue { get; private set; }

    /// <summary>What it goes to; -1 before the first value.</summary>
    protected double _CurValue { get; private set; } = -1;

    /// <summary>Units per second.</summary>
    protected abstract double MiniSpeed { get; }

    protected abstract void Show(double value);

    /// <summary>Shows a value at once.</summary>
    protected void Jump(double value)
    {
        _LastValue = _CurValue = value;
        Enabled = false;
        Show(value);
    }

    /// <summary>A change that is still on its way ends at once.</summary>
    protected void GoTo(double value)
    {
        var way = value - _CurValue;
        Speed = Math.Sign(way) * Math.Max(Math.Abs(way) / MaxDuration, MiniSpeed);
        _LastValue = _CurValue;
        _CurValue = value;
        Enabled = true;
    }

    protected override void Frame()
    {
        _LastValue += Speed * Time.Delta;
        if ((_LastValue - _CurValue) * Speed >= 0)
        {
            Enabled = false; // ends in Deactivated
            return;
        }
        Show(_LastValue);
    }

    /// <summary>At the end of the way, or when the object is hidden on it: the value is shown at once.</summary>
    protected abstract override void Deactivated();
}

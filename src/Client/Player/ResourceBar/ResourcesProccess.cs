namespace Vantor.UI.Main;

/// <summary>A bar that grows and shrinks to its new value, 0 to 1.</summary>
public sealed class ResourcesProccess : CountingCtrl
{
    protected override double MiniSpeed => 0.4f;

    public void SetValue(float value, bool animate)
    {
        if (value == _CurValue)
        {
            return;
        }
        if (animate)
        {
            GoTo(value);
            return;
        }
        Jump(value);
    }

    /// <summary>Shows at once where the bar was going.</summary>
    public void StopPlay() => Jump(_CurValue);

    protected override void Deactivated() => StopPlay();

    protected override void Show(double value) => GetComponent<Image>()!.FillAmount = (float)value;
}

namespace Vantor.UI.Main;

/// <summary>A progress bar that slides to each new value, from 0 to 1.</summary>
public sealed class ResourcesProccess : CountingCtrl
{
    /// <summary>Minimum change per second, where 1 is the whole bar.</summary>
    protected override double MiniSpeed => 0.4f;

    public void SetValue(float value, bool animate)
    {
        if (value == _CurValue)
        {
            return;
        }
        if (animate)
        {
            CountTo(value);
            return;
        }
        ShowAtOnce(value);
    }

    /// <summary>Ends the animation and shows the new value at once.</summary>
    public void StopPlay() => ShowAtOnce(_CurValue);

    protected override void Deactivated() => StopPlay();

    protected override void Show(double value) => GetComponent<Image>()!.FillAmount = (float)value;
}

namespace Vantor.Battle.Widgets;

/// <summary>A bar on a model that shows a value, such as health. Battles use <see cref="PowerBarRenderer"/> instead.</summary>
[ForContent]
public partial class PowerBarComponent : Component
{
    /// <summary>Speed of the animation, in bar lengths per second.</summary>
    public float speed = 2;

    /// <summary>Whether the part that shows the latest loss shrinks gradually.</summary>
    public bool useFadeAnimated = true;

    /// <summary>Where the part that shows the latest loss ends on the bar, from 0 to 1.</summary>
    private float deltaFill = 1;

    /// <summary>The filled part of the bar, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Bar.SetPropertyBlock("_Fill", field);
            if (field >= deltaFill || !useFadeAnimated)
            {
                SetLossEnd(field);
            }
        }
    } = 1;

    protected SliderBarRender Bar => Owner.GetOrAddComponent<SliderBarRender>();

    protected override void Frame()
    {
        if (deltaFill > FillAmount)
        {
            SetLossEnd(Math.Max(FillAmount, deltaFill - (speed * Time.Delta)));
        }
    }

    private void SetLossEnd(float fill) => Bar.SetPropertyBlock("_DeltaFill", deltaFill = fill);
}

using Vantor.UI.UIAnimation;

namespace Vantor.UI.Main;

/// <summary>A label that counts up or down to its new amount.</summary>
public sealed class ResourcesCtrl : CountingCtrl
{
    private const int _growAnimation = 135;

    private Transform? ResourceIcon;

    /// <summary>Id of the icon's animation; -1 for none.</summary>
    private int IconAnimationId = -1;

    /// <summary>Minimum speed of counting, in units per second.</summary>
    protected override double MiniSpeed => 10;

    public void SetIcon(Transform icon) => ResourceIcon = icon;

    public void SetValue(uint value, bool animate)
    {
        if (value == _CurValue)
        {
            return;
        }
        if (!animate || _CurValue < 0 || !Owner.ActiveInHierarchy) // _CurValue is below 0 before the first amount
        {
            StopAnimation(showText: false);
            ShowAtOnce(value);
            return;
        }
        if (value < _CurValue)
        {
            StopAnimation(showText: false);
        }
        else if (ResourceIcon != null && IconAnimationId < 0)
        {
            IconAnimationId = UIAnimationPlayer.GetInstance().Play(ResourceIcon.Owner, _growAnimation)?.RunningId ?? -1;
        }
        CountTo(value);
    }

    /// <summary>Stops the animation of the icon.</summary>
    /// <param name="showText">Whether to also show the new amount at once.</param>
    public void StopAnimation(bool showText)
    {
        if (IconAnimationId >= 0)
        {
            UIAnimationPlayer.GetInstance().Rewind(IconAnimationId);
            UIAnimationPlayer.GetInstance().Stop(IconAnimationId);
            IconAnimationId = -1;
        }
        if (showText)
        {
            ShowAtOnce(_CurValue);
        }
    }

    protected override void Show(double value) => GetComponent<Label>()!.Text = UITools.GetInstance().ShowNumber((uint)value);

    protected override void Deactivated() => StopAnimation(showText: true);
}

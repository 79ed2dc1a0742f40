using Vantor.UI.UIAnimation;

namespace Vantor.UI.Main;

/// <summary>An amount that counts up and down to its new value. Its icon gives a jump when there is more.</summary>
public sealed class ResourcesCtrl : CountingCtrl
{
    private const int _more = 135;

    private Transform? ResourceIcon;
    private int IconAnimationId = -1;

    protected override double MiniSpeed => 10;

    public void SetIcon(Transform icon) => ResourceIcon = icon;

    public void SetValue(uint value, bool animate)
    {
        if (value == _CurValue)
        {
            return;
        }
        if (!animate || _CurValue < 0 || !Owner.ActiveInHierarchy)
        {
            StopAnimation();
            Jump(value);
            return;
        }
        if (value < _CurValue)
        {
            StopAnimation();
        }
        else if (ResourceIcon != null && IconAnimationId < 0)
        {
            IconAnimationId = UIAnimationPlayer.GetInstance().Play(ResourceIcon.Owner, _more)?.RunningId ?? -1;
        }
        GoTo(value);
    }

    protected override void Show(double value) => GetComponent<Label>()!.Text = UITools.GetInstance().ShowNumber((uint)value);

    protected override void Deactivated()
    {
        StopAnimation();
        base.Deactivated();
    }

    private void StopAnimation()
    {
        if (IconAnimationId >= 0)
        {
            UIAnimationPlayer.GetInstance().Rewind(IconAnimationId);
            UIAnimationPlayer.GetInstance().Stop(IconAnimationId);
            IconAnimationId = -1;
        }
    }
}

using System.Collections;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Opens a reward box as soon as it is shown, and calls back when it is open. If the box is hidden before that, nothing is called.</summary>
public sealed class RewardBox_Event : Component
{
    private const int _openAnimation = 241;

    private Action? _opened;

    public void Init(Action opened) => _opened = opened;

    public void BoxOpenOver()
    {
        Log.Info("BoxOpenOver  BoxOpenOver");
        _opened?.Invoke();
    }

    protected override void Activated() => StartRoutine(Open());

    private IEnumerator Open()
    {
        yield return Wait.Seconds(UIAnimationPlayer.GetInstance().Play(Owner, _openAnimation)?.Duraton ?? 0);
        BoxOpenOver();
    }
}

using Vantor.Controller.Sound;
using Vantor.UI.UIAnimation;

namespace Vantor.UI;

/// <summary>Base class of screens that open with an animation of one of their parts, and close with the same animation played backwards.</summary>
public abstract class UIPanel_OpenAnim : UIBase_Panel
{
    private const int _openSound = 387;
    private const int _closeSound = 384;

    /// <summary>The part that is animated; null for a screen without an animation.</summary>
    private UIAnimationCtrl? _animCtrl;
    private CanvasGroup _canvasGroup = null!;

    /// <summary>The id that the animation got when it was first played; -1 before that.</summary>
    private int _openAnimationId = -1;
    private float _animTime;

    public override float OnOpenAnimation()
    {
        if (_animCtrl == null)
        {
            return 0;
        }
        _canvasGroup.TakesTouches = true;
        if (_openAnimationId == -1)
        {
            _openAnimationId = _animCtrl.Play(IndexId: 1, listPosition: 1, AutoKill: false); // animation 1, which can be played backwards later
        }
        else
        {
            _animCtrl.PlayForward();
        }
        SoundController.singleton.PlaySound(_openSound, source: null);
        return _animTime;
    }

    public override float OnCloseAnimation()
    {
        if (_animCtrl == null)
        {
            return 0;
        }
        _canvasGroup.TakesTouches = false;
        _animCtrl.PlayBackwards();
        SoundController.singleton.PlaySound(_closeSound, source: null);
        return _animTime;
    }

    /// <summary>Sets the part to animate. Call it in OnCreate. The part is invisible until its animation 1 fades it in.</summary>
    /// <param name="seconds">Duration of the opening, and of the closing.</param>
    protected void SetAnimCtrl(UIAnimationCtrl ctrl, float seconds)
    {
        _animCtrl = ctrl;
        _animTime = seconds;
        _canvasGroup = ctrl.Owner.GetOrAddComponent<CanvasGroup>();
        _canvasGroup.Alpha = 0;
        _canvasGroup.TakesTouches = false;
    }
}

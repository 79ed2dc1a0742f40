using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Guide;

/// <content>
/// What the player sees around the target of a step: the click area over it, a frame, a finger, a text, and the dimmed rest of the screen.
/// Highlight puts all of them in place, and SetButtonVisible shows or hides them.
/// </content>
public sealed partial class GuidePanel
{
    private const int _attentionAnimation = 22;

    /// <summary>Value of a step's TextAngle: its text is shown at the top of the screen, not beside the target.</summary>
    private const int _textAtTop = 99;

    /// <summary>Value of a step's ArrowAngle: the finger comes from the other side, away from an edge of the screen.</summary>
    private const int _otherSide = 4;

    /// <summary>Space that the finger needs beside its target.</summary>
    private const float _fingerRoom = 118;
    private const float _gap = 18;

    /// <summary>The click area over the target. A click on it ends the step.</summary>
    private RectTransform _Button = null!;

    /// <summary>The second bright spot: the goal of a drag, or an extra spot of the step.</summary>
    private RectTransform GO_Goal = null!;

    /// <summary>The finger that points at the target.</summary>
    private GuideHand GO_Point = null!;
    private GuideTip _tip = null!;

    /// <summary>Dims the screen, except for a bright spot around the target.</summary>
    private SoftHole _shade = null!;

    /// <summary>Receives the clicks beside the target, which only draw attention to the target.</summary>
    private SceneObject Button_Mask = null!;

    /// <summary>The line of text at the top of the screen.</summary>
    private SceneObject Text_Msg = null!;

    /// <summary>Passes clicks on the click area on to what is below it, while enabled.</summary>
    private PassEventCtrl _PassEventCtrl = null!;
    private UIAnimationGroupCtrl _UIAnimationGroupCtrl = null!;

    /// <summary>Whether the animation that draws attention to the control can play again.</summary>
    private bool FrameAnimatonPlayOver = true;

    private void FindControls()
    {
        _Button = GetElement("Button");
        Image_Down = GetElement("Image_Down");
        GO_Goal = GetElement("GO_Goal");
        GO_Point = Controls.Get("GO_Point").AddComponent<GuideHand>();
        _tip = Controls.Get("Image_Tip").AddComponent<GuideTip>();
        _shade = Controls.Get<SoftHole>("Image_Base");
        Button_Mask = Controls.Get("Button_Mask");
        Text_Msg = Controls.Get("Text_Msg");
        _UIAnimationGroupCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        _PassEventCtrl = _Button.Owner.AddComponent<PassEventCtrl>();
        Controls.GetObjectComponent<Button>("Button", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(On_ButtonClick);
        Controls.GetObjectComponent<Button>("Button_Mask", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(OnButton_MaskClick);
        HideAll();
    }

    private RectTransform GetElement(string control) => (RectTransform)Controls.Get(control).Transform;

    /// <summary>Hides everything and forgets the target, so that the player can click anything.</summary>
    private void HideAll()
    {
        SetButtonVisible(false);
        GuideControl = null; // the control to click
        _GuideControlInfo = null;
        FindeControlNum = 0; // counts the failed searches for the control
        _PassEventCtrl.PassEnable = false;
        Text_Msg.SetActive(false);
        GO_Goal.Owner.SetActive(false);
        ClearDrag();
    }

    /// <summary>Moves the click area over a position, with the frame, the finger and the tip that point at it.</summary>
    private void Highlight(Vector2 middle, Vector2 size, bool isRound, bool hasNameBelow = false)
    {
        if (_Button.Owner.ActiveSelf && _Button.AnchoredPosition == middle && _Button.SizeDelta == size)
        {
            return;
        }
        _Button.AnchoredPosition = middle;
        _Button.SizeDelta = size;
        Controls.Get("Image_Frame").SetActive(!isRound);
        Controls.Get("Image_FrameRound").SetActive(isRound);
        _shade.Round = isRound ? 999 : 28; // corner radius of the bright spot
        GO_Point.HasNameBelow = hasNameBelow;
        SetButtonVisible(true);
        GO_Point.PointAt(middle, size, _CurStep!.ArrowAngle == _otherSide);
        _ShowDrag(_CurStep!); // if the player has to drag the control, shows where to
    }

    /// <summary>Puts the click area over the whole screen, where it can't be seen.</summary>
    /// <param name="passesClick">Whether clicks also reach what is below. The first one doesn't: it may be the click that has ended the step before.</param>
    private void CoverScreen(bool passesClick)
    {
        _Button.AnchoredPosition = Vector2.Zero;
        _Button.SizeDelta = ((RectTransform)SkinObject.Transform).Size;
        Controls.Get("Image_Frame").SetActive(false);
        Controls.Get("Image_FrameRound").SetActive(false);
        _Button.Owner.SetActive(true);
        _PassEventCtrl.PassEnable = passesClick;
    }

    /// <summary>Shows or hides the click area, and everything around it that the current step has.</summary>
    private void SetButtonVisible(bool isVisible)
    {
        var step = _CurStep;
        _Button.Owner.SetActive(isVisible);
        _shade.Owner.SetActive(isVisible && !IsFree);
        Button_Mask.SetActive(isVisible && !IsFree);
        GO_Point.Owner.SetActive(isVisible && step!.Arrow);
        var hasTip = isVisible && step!.ArrowText > 0 && step.TextAngle != _textAtTop;
        _tip.Owner.SetActive(hasTip);
        if (hasTip)
        {
            ShowTips(step!);
        }
    }

    /// <summary>Shows the step's text at the top of the screen, if it belongs there and not beside the target.</summary>
    private void ShowTextAtTop(GuideStepInfo step)
    {
        if (step.ArrowText > 0 && step.TextAngle == _textAtTop)
        {
            Text_Msg.SetActive(true);
            Controls.Get<Label>("Text_Msg1").Text = Text(step.ArrowText);
        }
    }

    /// <summary>Shows the step's text beside the target.</summary>
    private void ShowTips(GuideStepInfo step)
    {
        const int left = 3;
        const int right = 4;
        ShowTipBeside(step, step.TextAngle);
        if (step.TextAngle == right && LabelArranger.AreaOf((RectTransform)_tip.Transform).Overlaps(LabelArranger.AreaOf(_Button)))
        {
            ShowTipBeside(step, left); // the text is too long for the space between the target and the edge
        }
    }

    /// <param name="side">Side of the target: 1 above, 2 below, 3 left, 4 right.</param>
    private void ShowTipBeside(GuideStepInfo step, int side)
    {
        var half = _Button.SizeDelta / 2;
        var (isFingerAbove, isFingerLeft) = GO_Point.GetFingerSide(_Button.AnchoredPosition, _Button.SizeDelta.X, step.ArrowAngle == _otherSide);
        var above = half.Y + (step.Arrow && isFingerAbove ? _fingerRoom : _gap);
        var below = half.Y + (step.Arrow && !isFingerAbove ? _fingerRoom : _gap);
        var left = MathF.Max(half.X + _gap, step.Arrow && isFingerLeft ? _fingerRoom : 0);
        var right = MathF.Max(half.X + _gap, step.Arrow && !isFingerLeft ? _fingerRoom : 0);
        var (offset, pivot) = side switch
        {
            1 => (new Vector2(0, above), new Vector2(0.5f, 0)),
            2 => (new Vector2(0, -below), new Vector2(0.5f, 1)),
            3 => (new Vector2(-left, 0), new Vector2(1, 0.5f)),
            _ => (new Vector2(right, 0), new Vector2(0, 0.5f)),
        };
        _tip.ShowText(Text(step.ArrowText), SkinObject.Transform.TransformPoint(new Vector3(_Button.AnchoredPosition + offset, 0)), pivot);
    }

    /// <summary>Shows a second bright spot; none if the size is 0.</summary>
    private void ShowSpolt(Vector2 middle, float size)
    {
        GO_Goal.Owner.SetActive(size > 0);
        GO_Goal.AnchoredPosition = middle;
        GO_Goal.SizeDelta = new Vector2(size);
        GO_Goal.LocalScale = new Vector3(7);
        GO_Goal.TweenScale(1, 0.1f).SetEase(Ease.OutSine);
    }

    /// <summary>Draws attention to the control after a click beside it.</summary>
    private void OnButton_MaskClick()
    {
        if (FrameAnimatonPlayOver)
        {
            FrameAnimatonPlayOver = false;
            _UIAnimationGroupCtrl.Play(_attentionAnimation, callback: _ => FrameAnimatonPlayOver = true);
        }
    }
}

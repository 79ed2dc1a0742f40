using Vantor.Game;
using Vantor.Game.WorldMap;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Guide;

/// <content>
/// Shows the player where to click. The target of a step has a frame, a finger that points at it, and a tip beside it. The rest of the screen is dimmed.
/// An invisible button over the target, the click area, receives the click. Highlight moves all of this to a target, and HideAll removes it.
/// </content>
public sealed partial class GuidePanel
{
    private const int _attentionAnimation = 22;

    /// <summary>Values of a step's TextAngle: the side of the target on which the text is.</summary>
    private const int _textAbove = 1;
    private const int _textBelow = 2;
    private const int _textAtLeft = 3;
    private const int _textAtRight = 4;
    private const int _textAtTopOfScreen = 99;

    /// <summary>Value of a step's ArrowAngle: the finger comes from the other side than usual.</summary>
    private const int _fromOtherSide = 4;

    /// <summary>Room that the tip leaves for the finger. Measured vertically from the edge of the target, and horizontally from its middle.</summary>
    private const float _fingerRoom = 118;

    /// <summary>Smallest distance between the target and the tip.</summary>
    private const float _gap = 18;

    /// <summary>The invisible button over the target. Use <see cref="ClickArea"/> instead, which has a clearer name.</summary>
    private RectTransform _Button = null!;

    /// <summary>Dims the screen, except for the target and the second bright spot.</summary>
    private SoftHole _shade = null!;

    /// <summary>A second bright spot on the dimmed screen: the goal of a drag, or an extra spot of the step.</summary>
    private RectTransform _secondSpot = null!;

    /// <summary>The finger that points at the target.</summary>
    private GuideHand _finger = null!;

    /// <summary>The text beside the target.</summary>
    private GuideTip _tip = null!;

    /// <summary>The text at the top of the screen, which some steps have instead of a tip.</summary>
    private SceneObject Text_Msg = null!;

    /// <summary>Receives the clicks beside the target.</summary>
    private SceneObject Button_Mask = null!;

    /// <summary>Lets the control below the click area also receive the click, in some steps that end with a click anywhere.</summary>
    private PassEventCtrl _PassEventCtrl = null!;
    private UIAnimationGroupCtrl _UIAnimationGroupCtrl = null!;

    /// <summary>The invisible button over the target. A click on it ends the step.</summary>
    private RectTransform ClickArea => _Button;

    private void FindControls()
    {
        _Button = GetElement("Button");
        Image_Down = GetElement("Image_Down");
        _secondSpot = GetElement("GO_Goal");
        _finger = Controls.Get("GO_Point").AddComponent<GuideHand>();
        _tip = Controls.Get("Image_Tip").AddComponent<GuideTip>();
        _shade = Controls.Get<SoftHole>("Image_Base");
        Button_Mask = Controls.Get("Button_Mask");
        Text_Msg = Controls.Get("Text_Msg");
        _UIAnimationGroupCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        _PassEventCtrl = ClickArea.Owner.AddComponent<PassEventCtrl>();
        Controls.GetObjectComponent<Button>("Button", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(On_ButtonClick);
        Controls.GetObjectComponent<Button>("Button_Mask", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(OnButton_MaskClick);
        HideAll();
    }

    private RectTransform GetElement(string control) => (RectTransform)Controls.Get(control).Transform;

    /// <summary>Moves the click area and everything around it to a target. Does nothing if they are already there.</summary>
    /// <param name="middle">Position of the target, from the middle of the screen.</param>
    /// <param name="isRound">Whether the target is framed by a circle, as in the world, or by a rectangle.</param>
    /// <param name="hasNameBelow">Whether the target's name is below it, where the finger would cover the name.</param>
    private void Highlight(Vector2 middle, Vector2 size, bool isRound, bool hasNameBelow = false)
    {
        if (ClickArea.Owner.ActiveSelf && ClickArea.AnchoredPosition == middle && ClickArea.SizeDelta == size)
        {
            return;
        }
        var step = _CurStep!;
        ClickArea.AnchoredPosition = middle;
        ClickArea.SizeDelta = size;
        Controls.Get("Image_Frame").SetActive(!isRound);
        Controls.Get("Image_FrameRound").SetActive(isRound);
        _shade.Round = isRound ? 999 : 28; // corner radius of the bright spot; 999 makes a circle
        _finger.HasNameBelow = hasNameBelow;
        SetButtonVisible(true);
        _finger.PointAt(middle, size, isMirrored: step.ArrowAngle == _fromOtherSide);
        _ShowDrag(step); // if the player has to drag the target, shows where to
    }

    /// <summary>Shows or hides the click area and everything around it.</summary>
    private void SetButtonVisible(bool isVisible)
    {
        ClickArea.Owner.SetActive(isVisible);
        _shade.Owner.SetActive(isVisible && !IsFree); // a free step dims nothing and lets the player click anything
        Button_Mask.SetActive(isVisible && !IsFree);
        _finger.Owner.SetActive(isVisible && _CurStep!.Arrow);
        var hasTip = isVisible && _CurStep!.ArrowText > 0 && _CurStep.TextAngle != _textAtTopOfScreen;
        _tip.Owner.SetActive(hasTip);
        if (hasTip)
        {
            ShowTips(_CurStep!);
        }
    }

    /// <summary>Hides everything and forgets the target, so that the player can click anything.</summary>
    private void HideAll()
    {
        SetButtonVisible(false);
        GuideControl = null; // the control to click
        _GuideControlInfo = null;
        FindeControlNum = 0; // counts the failed searches for the control
        _PassEventCtrl.PassEnable = false;
        Text_Msg.SetActive(false);
        _secondSpot.Owner.SetActive(false);
        ClearDrag();
    }

    /// <summary>Puts the click area over the whole screen, for steps that end with a click anywhere.</summary>
    private void CoverScreen()
    {
        ClickArea.AnchoredPosition = Vector2.Zero;
        ClickArea.SizeDelta = ((RectTransform)SkinObject.Transform).Size;
        Controls.Get("Image_Frame").SetActive(false);
        Controls.Get("Image_FrameRound").SetActive(false);
        ClickArea.Owner.SetActive(true);
    }

    /// <summary>Shows the step's text at the top of the screen, if it belongs there or there is no target beside which it could be.</summary>
    private void ShowTextAtTop(GuideStepInfo step, bool hasTarget)
    {
        if (step.ArrowText > 0 && (step.TextAngle == _textAtTopOfScreen || !hasTarget))
        {
            Text_Msg.SetActive(true);
            Controls.Get<Label>("Text_Msg1").Text = Text(step.ArrowText);
        }
    }

    /// <summary>Shows the step's text beside the target.</summary>
    private void ShowTips(GuideStepInfo step)
    {
        ShowTipBeside(step, step.TextAngle);
        if (step.TextAngle == _textAtRight && LabelArranger.AreaOf((RectTransform)_tip.Transform).Overlaps(LabelArranger.AreaOf(ClickArea)))
        {
            ShowTipBeside(step, _textAtLeft); // the text is too long for the space at the right of the target
        }
    }

    /// <param name="side">The side of the target, as in TextAngle.</param>
    private void ShowTipBeside(GuideStepInfo step, int side)
    {
        var half = ClickArea.SizeDelta / 2;
        var (isFingerAbove, isFingerLeft) = _finger.GetFingerSide(ClickArea.AnchoredPosition, ClickArea.SizeDelta.X, isMirrored: step.ArrowAngle == _fromOtherSide);
        var above = half.Y + (step.Arrow && isFingerAbove ? _fingerRoom : _gap);
        var below = half.Y + (step.Arrow && !isFingerAbove ? _fingerRoom : _gap);
        var left = MathF.Max(half.X + _gap, step.Arrow && isFingerLeft ? _fingerRoom : 0);
        var right = MathF.Max(half.X + _gap, step.Arrow && !isFingerLeft ? _fingerRoom : 0);
        var (offset, pivot) = side switch
        {
            _textAbove => (new Vector2(0, above), new Vector2(0.5f, 0)),
            _textBelow => (new Vector2(0, -below), new Vector2(0.5f, 1)),
            _textAtLeft => (new Vector2(-left, 0), new Vector2(1, 0.5f)),
            _ => (new Vector2(right, 0), new Vector2(0, 0.5f)),
        };
        _tip.ShowText(Text(step.ArrowText), SkinObject.Transform.TransformPoint(new Vector3(ClickArea.AnchoredPosition + offset, 0)), pivot);
    }

    /// <summary>Shows the second bright spot; none if the size is 0.</summary>
    private void ShowSpolt(Vector2 middle, float size)
    {
        _secondSpot.Owner.SetActive(size > 0);
        _secondSpot.AnchoredPosition = middle;
        _secondSpot.SizeDelta = new Vector2(size);
        _secondSpot.LocalScale = new Vector3(7); // shrinks to its size, to draw attention
        _secondSpot.TweenScale(1, 0.1f).SetEase(Ease.OutSine);
    }

    /// <summary>Draws attention to the target after a click beside it.</summary>
    private void OnButton_MaskClick()
    {
        var animation = ClickArea.Owner.GetComponent<UIAnimationCtrl>()!;
        if (ClickArea.Owner.ActiveSelf && animation.GetRunningIndex != _attentionAnimation)
        {
            animation.Complete(); // otherwise a frame that is still fading in would stay invisible, and take no clicks
            _UIAnimationGroupCtrl.Play(_attentionAnimation);
        }
    }
}

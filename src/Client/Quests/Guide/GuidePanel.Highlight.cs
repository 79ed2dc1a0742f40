using System.Collections;
using Vantor.Battle;
using Vantor.Data.UI;
using Vantor.Game;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.UI.Account;
using Vantor.UI.Build;
using Vantor.UI.Dialogue;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Guide;

/// <content>
/// Points at the control that the player is to click. A click area follows the control and passes clicks on to it. The control may appear later.
/// Nothing is dimmed or blocked while something else covers it. Names call the click area the button: ShowButton2 begins to point at a step's target,
/// _ShowButton moves the click area to where the target is now, and SetButtonVisible shows or hides everything that points.
/// </content>
public sealed partial class GuidePanel
{
    private const int _attentionAnimation = 22;

    /// <summary>Number of searches without a result after which the guide is closed.</summary>
    private const int _maxSearches = 100;

    /// <summary>Seconds between two searches that count, independent of the frame rate.</summary>
    private const double _searchSeconds = 0.1;

    /// <summary>
    /// The lowest value of a step's BattleBulidArrow that stands for an arrow, by which the player chooses the side to attack. Lower values are kinds
    /// of buildings on the player's own island; with a negative sign, on the attacked one.
    /// </summary>
    private const int _firstArrow = 1001;

    /// <summary>Value of a step's TextAngle: its text is shown at the top of the screen, not beside the target.</summary>
    private const int _textAtTop = 99;

    /// <summary>Value of a step's ArrowAngle: the finger comes from the other side, away from an edge of the screen.</summary>
    private const int _otherSide = 4;

    /// <summary>Space that the finger needs beside its target.</summary>
    private const float _fingerRoom = 118;
    private const float _gap = 18;

    /// <summary>Size of the click area over a building or an NPC in the world.</summary>
    private static readonly Vector2 _worldTargetSize = new(200, 200);

    /// <summary>The click area over the target.</summary>
    private RectTransform _Button = null!;

    /// <summary>The position of a target in the world, such as a building.</summary>
    private RectTransform Image_Down = null!;

    /// <summary>The second bright spot: the goal of a drag, or an extra spot of the step.</summary>
    private RectTransform GO_Goal = null!;

    /// <summary>The finger that points at the target.</summary>
    private GuideHand GO_Point = null!;
    private GuideTip _tip = null!;
    private SoftHole _veil = null!;

    /// <summary>The dimmed area around the target. A click there only draws attention to the target.</summary>
    private SceneObject Button_Mask = null!;

    /// <summary>The line of text at the top of the screen.</summary>
    private SceneObject Text_Msg = null!;

    /// <summary>Passes clicks on the click area on to what is below it, while enabled.</summary>
    private PassEventCtrl _PassEventCtrl = null!;
    private UIAnimationGroupCtrl _UIAnimationGroupCtrl = null!;

    /// <summary>Whether the animation that draws attention to the control can play again.</summary>
    private bool FrameAnimatonPlayOver = true;

    /// <summary>Describes the control that the player is to click; null for none.</summary>
    private GuideControlInfo? _GuideControlInfo;

    /// <summary>The control that the player is to click; null until it is found.</summary>
    private SceneObject? GuideControl;

    /// <summary>Number of frames; the control is searched for in every third one.</summary>
    private int UpdateDelay;

    /// <summary>Size of the panel. After a change, other panels are arranged anew, and the target has moved.</summary>
    private Vector2 _size;

    /// <summary>Whether the window had another size in the last frame.</summary>
    private bool _isResized;

    /// <summary>Counts the searches that have failed: upwards if the control doesn't exist, downwards if something covers it.</summary>
    private int FindeControlNum;
    private double _nextSearchTime;

    /// <summary>Whether the current step dims nothing and lets the player click anything.</summary>
    private bool IsFree => _CurStep?.Type == _freeStep;

    /// <summary>Whether clouds or the celebration of a new level hide the target.</summary>
    private static bool IsVeiled => UIMgr.instance.PanelOpened<AccountUpgradeTip>() || UIMgr.instance.PanelOpened<BuildingLevelUpGradeShowPanel>() || CloudMask.IsClosed();

    /// <summary>Whether the target is hidden only for a while: by clouds, a conversation, a battle or a panel with rewards.</summary>
    private static bool IsTemporarilyHidden =>
        IsVeiled || UIMgr.instance.PanelOpened<NpcDialoguePanel>() || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit
        || UIMgr.instance.GetCurPanel(UILayer.Info) is CommonDialogBox.RewardInfo;

    private void FindControls()
    {
        _Button = GetElement("Button");
        Image_Down = GetElement("Image_Down");
        GO_Goal = GetElement("GO_Goal");
        GO_Point = Controls.Get("GO_Point").AddComponent<GuideHand>();
        _tip = Controls.Get("Image_Tip").AddComponent<GuideTip>();
        _veil = Controls.Get<SoftHole>("Image_Base");
        Button_Mask = Controls.Get("Button_Mask");
        Text_Msg = Controls.Get("Text_Msg");
        _UIAnimationGroupCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        _PassEventCtrl = _Button.Owner.AddComponent<PassEventCtrl>();
        Controls.GetObjectComponent<Button>("Button", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(On_ButtonClick);
        Controls.GetObjectComponent<Button>("Button_Mask", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(OnButton_MaskClick);
        HideAll();
    }

    private RectTransform GetElement(string control) => (RectTransform)Controls.Get(control).Transform;

    /// <summary>Hides everything, and lets all clicks through.</summary>
    private void HideAll()
    {
        SetButtonVisible(false);
        GuideControl = null;
        _GuideControlInfo = null;
        FindeControlNum = 0;
        _PassEventCtrl.PassEnable = false;
        Text_Msg.SetActive(false);
        GO_Goal.Owner.SetActive(false);
        ClearDrag();
    }

    private void PointAtTarget(GuideStepInfo step)
    {
        if (step.BattleBulidArrow != 0)
        {
            StartRoutine(ShowBattleBulidArrow(step));
            return;
        }
        if (step.HomeBulidArrow < 0) // the player has to move this building
        {
            BeginBuildingMove(step);
            return;
        }
        if (step.HomeBulidArrow > 0 && FindBuilding(step.HomeBulidArrow) is { } building)
        {
            SelfSceneController.GetInstance().GetCameraMoveBuilding(building.IndexId, LockAtPos);
            Image_Down.AnchoredPosition = Vector2.Zero;
        }
        else if (step.aBattleRecordInfo is { ArrowPosX: > 0 } cell) // a cell of the battlefield
        {
            Image_Down.AnchoredPosition = MapFight.GetInstance().GetArrowUIPos(new Vector2(cell.ArrowPosX, cell.ArrowPosY));
        }
        ShowButton2(step);
    }

    /// <summary>Points at a building or an arrow in a battle. The camera first moves to the building.</summary>
    private IEnumerator ShowBattleBulidArrow(GuideStepInfo step)
    {
        var target = Math.Abs(step.BattleBulidArrow);
        var field = MapFight.GetInstance();
        var isArrow = target >= _firstArrow;
        Log.Info($"CameraToBuildingPosi{target}");
        if (!isArrow)
        {
            field.CameraToBuildingPosi(target, isOwn: true); // wrong for buildings on the attacked island, at which no guide points yet
            yield return Wait.Seconds(1);
        }
        while (_CurStep == step)
        {
            var position = field.GetBuildingPositionUI(isArrow ? target - _firstArrow + 1 : target, isOwn: step.BattleBulidArrow > 0, isArrow);
            if (position != default)
            {
                Image_Down.AnchoredPosition = position;
                ShowButton2(step);
                yield break;
            }
            yield return null; // the field isn't ready while the clouds are closed
        }
    }

    /// <summary>Begins to point at the target of a step, and shows the step's text.</summary>
    private void ShowButton2(GuideStepInfo step)
    {
        ShowSpolt(new Vector2(step.SpoltX, step.SpoltY), step.SpoltRadius);
        _GuideControlInfo = Progress.GetGuideControlInfo(step.Icon); // null if Icon isn't the id of a control, but 0 or one of the special values
        var hasOtherTarget = step.Icon is <= 0 and not _noTarget; // a place in the world, or the whole screen
        var isOnMap = step.BattleBulidArrow != 0 || step.HomeBulidArrow != 0 || step.aBattleRecordInfo is { ArrowPosX: > 0 };
        if (step.Npc > 0 || _GuideControlInfo != null)
        {
            _ShowButton(step, isFirst: true); // the player has to click an NPC or a control
        }
        else if (hasOtherTarget && isOnMap)
        {
            Highlight(Image_Down.AnchoredPosition, _worldTargetSize, isRound: true); // a building, an arrow or a cell
        }
        else if (hasOtherTarget)
        {
            // The player can click anywhere, so the click area covers the whole screen.
            _Button.AnchoredPosition = Vector2.Zero;
            _Button.SizeDelta = ((RectTransform)SkinObject.Transform).Size;
            Controls.Get("Image_Frame").SetActive(false);
            Controls.Get("Image_FrameRound").SetActive(false);
            _Button.Owner.SetActive(true);
            _PassEventCtrl.PassEnable = step.Icon == _clickAnywhere; // with this value, the click also reaches what is below
        }
        if (step.ArrowText > 0 && step.TextAngle == _textAtTop) // other texts appear beside the target, see SetButtonVisible
        {
            Text_Msg.SetActive(true);
            Controls.Get<Label>("Text_Msg1").Text = Text(step.ArrowText);
        }
        _UIAnimationGroupCtrl.Play(_entranceAnimation);
    }

    /// <summary>Points at the target again one frame after the window's size has changed, when other panels have been arranged.</summary>
    private void FollowWindow()
    {
        var size = ((RectTransform)SkinObject.Transform).Size;
        var isMoved = _isResized && size == _size;
        (_isResized, _size) = (size != _size && _size != default, size);
        if (isMoved && _CurStep is { } step && _CurGuideInfo != null)
        {
            GuideControl = null;
            PointAtTarget(step);
        }
    }

    private void FollowTarget()
    {
        if (_CurStep is { } step && _CurGuideInfo != null && (step.Npc > 0 || (_GuideControlInfo != null && UpdateDelay++ % 3 == 0)))
        {
            _ShowButton(step, isFirst: false);
        }
    }

    /// <summary>Moves the click area over the target. Called again and again, because the target may move or appear later.</summary>
    private void _ShowButton(GuideStepInfo step, bool isFirst)
    {
        if (step.Npc > 0)
        {
            ShowNPCButton(step);
            return;
        }
        if (step.CheckIcon != 0)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guide_OpenMenu, step.CheckIcon, isFirst); // unfolds the menu with the control
        }
        var control = Scene.Find(_GuideControlInfo!.ControlName);
        if (control == null || IsCovered(control))
        {
            SetButtonVisible(false);
            CountSearch(control == null ? 1 : -1);
            return;
        }
        if (!IsDrag(step) || GuideControl == null)
        {
            GuideControl = control;
            var (middle, size, hasNameBelow) = RectOf((RectTransform)control.Transform);
            Highlight(middle, size, isRound: false, hasNameBelow);
        }
    }

    /// <summary>Moves the click area over an NPC on the world map.</summary>
    private void ShowNPCButton(GuideStepInfo step)
    {
        var position = UIMgr.instance.GetUIPosition(WorldMapSystem.Instance.GetNpcWorldPosition(step.Npc));
        Highlight(position, new Vector2(step.SpoltRadius > 0 ? step.SpoltRadius : _worldTargetSize.X), isRound: true);
    }

    /// <summary>
    /// Counts a search, and closes the guide if the player has gone where its target can't be clicked. The guide continues after the next login.
    /// </summary>
    /// <param name="search">1 if the control doesn't exist, -1 if something covers it.</param>
    private void CountSearch(int search)
    {
        if (IsTemporarilyHidden || Time.Now < _nextSearchTime)
        {
            return;
        }
        _nextSearchTime = Math.Max(_nextSearchTime + _searchSeconds, Time.Now);
        FindeControlNum += search;
        if (search > 0)
        {
            Log.Info($"aGuideControl == null : {_GuideControlInfo!.ControlName}");
        }
        if (Math.Abs(FindeControlNum) > _maxSearches)
        {
            Close();
        }
    }

    /// <summary>Whether a control can't be clicked, because something covers it or it is outside the screen.</summary>
    private bool IsCovered(SceneObject control)
    {
        if (IsVeiled)
        {
            return true;
        }
        var element = (RectTransform)control.Transform;
        var middle = element.ToScreen(element.Rect.Center);
        if (!new Rect(0, 0, Screen.Width, Screen.Height).Contains(middle))
        {
            return true;
        }
        foreach (var hit in Pointers.HitAll(middle))
        {
            if (!hit.Transform.IsChildOf(SkinObject.Transform))
            {
                return !hit.Transform.IsChildOf(element);
            }
        }
        return true;
    }

    /// <summary>Returns the area of an element in the panel's local space, including the name below some buttons.</summary>
    private (Vector2 Middle, Vector2 Size, bool HasNameBelow) RectOf(RectTransform element)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        var from = new Vector3(float.MaxValue);
        var to = new Vector3(float.MinValue);
        var bottom = float.MaxValue;
        foreach (var rect in element.Owner.GetComponentsInChildren<Label>().Select(static name => (RectTransform)name.Transform).Prepend(element))
        {
            rect.GetWorldCorners(corners);
            from = Vector3.Min(from, SkinObject.Transform.InverseTransformPoint(corners[0]));
            to = Vector3.Max(to, SkinObject.Transform.InverseTransformPoint(corners[2]));
            bottom = rect == element ? from.Y : bottom;
        }
        return (new Vector2(from.X + to.X, from.Y + to.Y) / 2, new Vector2(to.X - from.X, to.Y - from.Y), from.Y < bottom);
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
        _veil.Round = isRound ? 999 : 28; // corner radius of the bright spot
        GO_Point.HasNameBelow = hasNameBelow;
        SetButtonVisible(true);
        GO_Point.PointAt(middle, size, _CurStep!.ArrowAngle == _otherSide);
        _ShowDrag(_CurStep!);
    }

    private void SetButtonVisible(bool isVisible)
    {
        var step = _CurStep;
        _Button.Owner.SetActive(isVisible);
        _veil.Owner.SetActive(isVisible && !IsFree);
        Button_Mask.SetActive(isVisible && !IsFree);
        GO_Point.Owner.SetActive(isVisible && step!.Arrow);
        var hasTip = isVisible && step!.ArrowText > 0 && step.TextAngle != _textAtTop;
        _tip.Owner.SetActive(hasTip);
        if (hasTip)
        {
            ShowTips(step!);
        }
    }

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

    /// <summary>Shows a second bright spot in the veil; none if the size is 0.</summary>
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

    /// <summary>Clicks a control in place of the player, as some steps do when they begin. Does nothing if the control doesn't exist.</summary>
    private static void DoAutoIcon(int controlId)
    {
        if (Progress.GetGuideControlInfo(controlId) is { } control && Scene.Find(control.ControlName) is var button && button != null)
        {
            DoControlClick(button, control);
        }
    }

    /// <summary>Clicks a control, or the button to which it belongs.</summary>
    private static void DoControlClick(SceneObject control, GuideControlInfo info)
    {
        if (info.ControlType is "Button" or "SwitchButton")
        {
            Pointers.Send(Pointers.FindReceiver(control, PointerRole.Click), PointerRole.Click, new PointerEvent { Hit = control });
        }
    }
}

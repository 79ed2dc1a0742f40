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
/// Points at what is to be touched. A touch area lies over it, wherever it goes, and hands the touch on. It may appear only after a
/// while, and nothing is dimmed or in the way while something else covers it.
/// </content>
public sealed partial class GuidePanel
{
    private const int _attention = 22;

    /// <summary>After so many searches without the control the guide is given up.</summary>
    private const int _patience = 100;

    /// <summary>Seconds from one search that counts to the next, however many frames there are.</summary>
    private const double _searchSeconds = 0.1;

    /// <summary>The arrows around a target in battle have these numbers; buildings have smaller ones.</summary>
    private const int _arrows = 1001;

    /// <summary>A tip's place that stands for the line at the lower edge.</summary>
    private const int _line = 99;

    /// <summary>A step's finger that comes from the other side, away from an edge of the screen.</summary>
    private const int _otherSide = 4;

    /// <summary>The finger takes this much room beside what it points at.</summary>
    private const float _fingerRoom = 118;
    private const float _gap = 18;

    private static readonly Vector2 _worldTarget = new(200, 200);

    private RectTransform _Button = null!;
    private RectTransform Image_Down = null!;
    private RectTransform GO_Goal = null!;
    private GuideHand GO_Point = null!;
    private GuideTip _tip = null!;
    private SoftHole _veil = null!;
    private SceneObject Button_Mask = null!;
    private SceneObject Text_Msg = null!;
    private PassEventCtrl _PassEventCtrl = null!;
    private UIAnimationGroupCtrl _UIAnimationGroupCtrl = null!;
    private bool FrameAnimatonPlayOver = true;

    /// <summary>The control that the step wants touched, and the object once it was found.</summary>
    private GuideControlInfo? _GuideControlInfo;
    private SceneObject? GuideControl;
    private int UpdateDelay;

    /// <summary>The panel's size, and whether it has just changed: what was pointed at lies elsewhere then.</summary>
    private Vector2 _size;
    private bool _isResized;

    /// <summary>Searches of this step that have found nothing, less those that have found something hidden.</summary>
    private int FindeControlNum;
    private double _nextCount;

    private bool IsFree => _CurStep?.Type == _free;

    /// <summary>What is pointed at is hidden by clouds, or while a new level is celebrated.</summary>
    private static bool IsVeiled => UIMgr.instance.PanelOpened<AccountUpgradeTip>() || UIMgr.instance.PanelOpened<BuildingLevelUpGradeShowPanel>() || CloudMask.IsClosed();

    /// <summary>It comes back with the main screen, or when the player has seen what he has won.</summary>
    private static bool IsMainScreenAway =>
        IsVeiled || UIMgr.instance.PanelOpened<NpcDialoguePanel>() || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit
        || UIMgr.instance.GetCurPanel(UILayer.Info) is CommonDialogBox.RewardInfo;

    private void FindParts()
    {
        _Button = PlaceOf("Button");
        Image_Down = PlaceOf("Image_Down");
        GO_Goal = PlaceOf("GO_Goal");
        GO_Point = Controls.Get("GO_Point").AddComponent<GuideHand>();
        _tip = Controls.Get("Image_Tip").AddComponent<GuideTip>();
        _veil = Controls.Get<SoftHole>("Image_Base");
        Button_Mask = Controls.Get("Button_Mask");
        Text_Msg = Controls.Get("Text_Msg");
        _UIAnimationGroupCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;
        _PassEventCtrl = _Button.Owner.AddComponent<PassEventCtrl>();
        Controls.GetObjectComponent<Button>("Button", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(On_ButtonClick);
        Controls.GetObjectComponent<Button>("Button_Mask", AniTyp: ButtonAnimatonType.NONE)!.Clicked.Add(OnButton_MaskClick);
        Rest();
    }

    private RectTransform PlaceOf(string control) => (RectTransform)Controls.Get(control).Transform;

    /// <summary>Shows nothing, and lets all touches through.</summary>
    private void Rest()
    {
        SetButtonVisible(false);
        GuideControl = null;
        _GuideControlInfo = null;
        FindeControlNum = 0;
        _PassEventCtrl.PassEnable = false;
        Text_Msg.SetActive(false);
        GO_Goal.Owner.SetActive(false);
        EndDrag();
    }

    private void Point(GuideStepInfo step)
    {
        if (step.BattleBulidArrow != 0)
        {
            StartRoutine(ShowBattleBulidArrow(step));
            return;
        }
        if (step.HomeBulidArrow < 0)
        {
            BeginBuildingMove(step);
            return;
        }
        if (step.HomeBulidArrow > 0 && BuildingOf(step.HomeBulidArrow) is { } building)
        {
            SelfSceneController.GetInstance().GetCameraMoveBuilding(building.IndexId, LockAtPos);
            Image_Down.AnchoredPosition = Vector2.Zero;
        }
        else if (step.aBattleRecordInfo is { ArrowPosX: > 0 } cell)
        {
            Image_Down.AnchoredPosition = MapFight.GetInstance().GetArrowUIPos(new Vector2(cell.ArrowPosX, cell.ArrowPosY));
        }
        ShowButton2(step);
    }

    /// <summary>The camera goes to a building first; arrows are there at once, and shine.</summary>
    private IEnumerator ShowBattleBulidArrow(GuideStepInfo step)
    {
        var target = Math.Abs(step.BattleBulidArrow);
        var field = MapFight.GetInstance();
        var isArrow = target >= _arrows;
        Log.Info($"CameraToBuildingPosi{target}");
        if (!isArrow)
        {
            field.CameraToBuildingPosi(target, isOwn: true);
            yield return Wait.Seconds(1);
        }
        while (_CurStep == step)
        {
            var place = field.GetBuildingPositionUI(isArrow ? target - _arrows + 1 : target, step.BattleBulidArrow > 0, isArrow);
            if (place != default)
            {
                Image_Down.AnchoredPosition = place;
                ShowButton2(step);
                yield break;
            }
            yield return null; // behind the clouds the field isn't there yet
        }
    }

    /// <summary>Points at what the step wants touched.</summary>
    private void ShowButton2(GuideStepInfo step)
    {
        ShowSpolt(new Vector2(step.SpoltX, step.SpoltY), step.SpoltRadius);
        _GuideControlInfo = Progress.GetGuideControlInfo(step.Icon);
        var isPlace = step.Icon is <= 0 and not _nothing;
        var isOnMap = step.BattleBulidArrow != 0 || step.HomeBulidArrow != 0 || step.aBattleRecordInfo is { ArrowPosX: > 0 };
        if (step.Npc > 0 || _GuideControlInfo != null)
        {
            _ShowButton(step, isFirst: true);
        }
        else if (isPlace && isOnMap)
        {
            Highlight(Image_Down.AnchoredPosition, _worldTarget, isRound: true);
        }
        else if (isPlace)
        {
            _Button.AnchoredPosition = Vector2.Zero;
            _Button.SizeDelta = ((RectTransform)SkinObject.Transform).Size;
            Controls.Get("Image_Frame").SetActive(false);
            Controls.Get("Image_FrameRound").SetActive(false);
            _Button.Owner.SetActive(true);
            _PassEventCtrl.PassEnable = step.Icon == _passOn;
        }
        if (step.ArrowText > 0 && (step.TextAngle == _line || !_Button.Owner.ActiveSelf))
        {
            Text_Msg.SetActive(step.TextAngle == _line);
            Controls.Get<Label>("Text_Msg1").Text = Text(step.ArrowText);
        }
        _UIAnimationGroupCtrl.Play(_entrance);
    }

    /// <summary>The other screens have a frame to arrange themselves.</summary>
    private void FollowWindow()
    {
        var size = ((RectTransform)SkinObject.Transform).Size;
        var isMoved = _isResized && size == _size;
        (_isResized, _size) = (size != _size && _size != default, size);
        if (isMoved && _CurStep is { } step && _CurGuideInfo != null)
        {
            GuideControl = null;
            Point(step);
        }
    }

    private void FollowTarget()
    {
        if (_CurStep is { } step && _CurGuideInfo != null && (step.Npc > 0 || (_GuideControlInfo != null && UpdateDelay++ % 3 == 0)))
        {
            _ShowButton(step, isFirst: false);
        }
    }

    /// <summary>Keeps the touch area over a target that moves, or is still to come.</summary>
    private void _ShowButton(GuideStepInfo step, bool isFirst)
    {
        if (step.Npc > 0)
        {
            ShowNPCButton(step);
            return;
        }
        if (step.CheckIcon != 0)
        {
            SysMessageMgr.GetInstance().SendMessage(SysMessageTypes.SMT_Guide_OpenMenu, step.CheckIcon, isFirst);
        }
        var control = Scene.Find(_GuideControlInfo!.ControlName);
        if (control == null || IsCovered(control))
        {
            SetButtonVisible(false);
            Count(control == null ? 1 : -1);
            return;
        }
        if (!IsDrag(step) || GuideControl == null)
        {
            GuideControl = control;
            var (middle, size, hasNameBelow) = RectOf((RectTransform)control.Transform);
            Highlight(middle, size, isRound: false, hasNameBelow);
        }
    }

    /// <summary>Over somebody on the world map, wherever he is seen.</summary>
    private void ShowNPCButton(GuideStepInfo step)
    {
        var place = UIMgr.instance.GetUIPosition(WorldMapSystem.Instance.GetNpcWorldPosition(step.Npc));
        Highlight(place, new Vector2(step.SpoltRadius > 0 ? step.SpoltRadius : _worldTarget.X), isRound: true);
    }

    /// <summary>The player has gone where the guide can't follow: it ends, and goes on after the next login.</summary>
    private void Count(int search)
    {
        if (IsMainScreenAway || Time.Now < _nextCount)
        {
            return;
        }
        _nextCount = Math.Max(_nextCount + _searchSeconds, Time.Now);
        FindeControlNum += search;
        if (search > 0)
        {
            Log.Info($"aGuideControl == null : {_GuideControlInfo!.ControlName}");
        }
        if (Math.Abs(FindeControlNum) > _patience)
        {
            Close();
        }
    }

    /// <summary>Another screen, a window or the clouds lie over it, it has slid off the screen, or a new level is celebrated.</summary>
    private bool IsCovered(SceneObject control)
    {
        if (IsVeiled)
        {
            return true;
        }
        var place = (RectTransform)control.Transform;
        var middle = place.ToScreen(place.Rect.Center);
        if (!new Rect(0, 0, Screen.Width, Screen.Height).Contains(middle))
        {
            return true;
        }
        foreach (var hit in Pointers.HitAll(middle))
        {
            if (!hit.Transform.IsChildOf(SkinObject.Transform))
            {
                return !hit.Transform.IsChildOf(place);
            }
        }
        return true;
    }

    /// <summary>In the panel's own space, with the name that hangs below some buttons.</summary>
    private (Vector2 Middle, Vector2 Size, bool HasNameBelow) RectOf(RectTransform element)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        var from = new Vector3(float.MaxValue);
        var to = new Vector3(float.MinValue);
        var bottom = float.MaxValue;
        foreach (var part in element.Owner.GetComponentsInChildren<Label>().Select(static name => (RectTransform)name.Transform).Prepend(element))
        {
            part.GetWorldCorners(corners);
            from = Vector3.Min(from, SkinObject.Transform.InverseTransformPoint(corners[0]));
            to = Vector3.Max(to, SkinObject.Transform.InverseTransformPoint(corners[2]));
            bottom = part == element ? from.Y : bottom;
        }
        return (new Vector2(from.X + to.X, from.Y + to.Y) / 2, new Vector2(to.X - from.X, to.Y - from.Y), from.Y < bottom);
    }

    /// <summary>Lays the touch area over a place, with all that points at it.</summary>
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
        _veil.Round = isRound ? 999 : 28;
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
        var hasTip = isVisible && step!.ArrowText > 0 && step.TextAngle != _line;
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
        SayBeside(step, step.TextAngle);
        if (step.TextAngle == right && NameOrder.AreaOf((RectTransform)_tip.Transform).Overlaps(NameOrder.AreaOf(_Button)))
        {
            SayBeside(step, left); // between its target and the edge there was no room for so many words
        }
    }

    private void SayBeside(GuideStepInfo step, int side)
    {
        var half = _Button.SizeDelta / 2;
        var (isFingerAbove, isFingerLeft) = GO_Point.WayTo(_Button.AnchoredPosition, _Button.SizeDelta.X, step.ArrowAngle == _otherSide);
        var above = half.Y + (step.Arrow && isFingerAbove ? _fingerRoom : _gap);
        var below = half.Y + (step.Arrow && !isFingerAbove ? _fingerRoom : _gap);
        var left = MathF.Max(half.X + _gap, step.Arrow && isFingerLeft ? _fingerRoom : 0);
        var right = MathF.Max(half.X + _gap, step.Arrow && !isFingerLeft ? _fingerRoom : 0);
        var (way, pivot) = side switch
        {
            1 => (new Vector2(0, above), new Vector2(0.5f, 0)),
            2 => (new Vector2(0, -below), new Vector2(0.5f, 1)),
            3 => (new Vector2(-left, 0), new Vector2(1, 0.5f)),
            _ => (new Vector2(right, 0), new Vector2(0, 0.5f)),
        };
        _tip.Say(Text(step.ArrowText), SkinObject.Transform.TransformPoint(new Vector3(_Button.AnchoredPosition + way, 0)), pivot);
    }

    /// <summary>A second bright place in the veil.</summary>
    private void ShowSpolt(Vector2 middle, float size)
    {
        GO_Goal.Owner.SetActive(size > 0);
        GO_Goal.AnchoredPosition = middle;
        GO_Goal.SizeDelta = new Vector2(size);
        GO_Goal.LocalScale = new Vector3(7);
        GO_Goal.TweenScale(1, 0.1f).SetEase(Ease.OutSine);
    }

    /// <summary>Whoever touches beside the control is shown where it is.</summary>
    private void OnButton_MaskClick()
    {
        if (FrameAnimatonPlayOver)
        {
            FrameAnimatonPlayOver = false;
            _UIAnimationGroupCtrl.Play(_attention, callback: _ => FrameAnimatonPlayOver = true);
        }
    }

    private static void DoAutoIcon(int controlId)
    {
        if (Progress.GetGuideControlInfo(controlId) is { } control && Scene.Find(control.ControlName) is var button && button != null)
        {
            DoControlClick(button, control);
        }
    }

    /// <summary>What is pointed at may be a part of the button.</summary>
    private static void DoControlClick(SceneObject control, GuideControlInfo info)
    {
        if (info.ControlType is "Button" or "SwitchButton")
        {
            Pointers.Run(Pointers.Find(control, PointerRole.Click), PointerRole.Click, new PointerEvent { Hit = control });
        }
    }
}

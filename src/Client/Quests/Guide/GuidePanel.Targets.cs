using System.Collections;
using Vantor.Battle;
using Vantor.Data.UI;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.UI.Account;
using Vantor.UI.Build;
using Vantor.UI.Dialogue;

namespace Vantor.UI.Guide;

/// <content>
/// Finds the target of a step: the control, NPC or place that the player has to click. Puts the click area over the target. Some methods call this area
/// the button. PointAtTarget runs when a step begins, and when the window's size has changed. _ShowButton runs again and again, because controls and NPCs
/// can move, be covered or appear later.
/// </content>
public sealed partial class GuidePanel
{
    // Special values of GuideStepInfo.Icon, which is usually the id of the control to click.

    /// <summary>A click anywhere ends the step. Usually, the control below the click area receives the click, too.</summary>
    private const int _clickAnywhere = -1;

    /// <summary>A click anywhere ends the step, and closes the open panel.</summary>
    private const int _closeScreen = -2;

    /// <summary>There is nothing to click.</summary>
    private const int _noTarget = -99;

    /// <summary>
    /// From this value on, a step's BattleBulidArrow stands for an arrow to choose the side to attack. Values from 1 to 1000 are kinds of buildings on the
    /// player's island, negative values kinds of buildings on the attacked island.
    /// </summary>
    private const int _firstArrow = 1001;

    /// <summary>Number of searches without a result after which the guide is closed.</summary>
    private const int _maxSearches = 100;

    /// <summary>Minimum number of seconds between two counted searches.</summary>
    private const double _searchSeconds = 0.1;

    /// <summary>Size of the click area over a building or an NPC in the world.</summary>
    private static readonly Vector2 _worldTargetSize = new(200, 200);

    /// <summary>The <see cref="WorldMarker"/>, under its name in the skin.</summary>
    private RectTransform Image_Down = null!;

    /// <summary>Describes the control that the player is to click; null for none.</summary>
    private GuideControlInfo? _GuideControlInfo;

    /// <summary>The control that the player is to click; null until it is found.</summary>
    private SceneObject? GuideControl;

    /// <summary>Counts the frames, because the control is searched for only in every third frame.</summary>
    private int UpdateDelay;

    /// <summary>Counts the failed searches: upwards if the control doesn't exist, downwards if something covers the control.</summary>
    private int FindeControlNum;
    private double _nextSearchTime;

    /// <summary>An invisible element that marks a building, an arrow or a cell of the battlefield.</summary>
    private RectTransform WorldMarker => Image_Down;

    /// <summary>Whether clouds or the celebration of a new level cover the screen.</summary>
    private static bool IsScreenCovered => UIMgr.instance.PanelOpened<AccountUpgradeTip>() || UIMgr.instance.PanelOpened<BuildingLevelUpGradeShowPanel>() || CloudMask.IsClosed();

    /// <summary>Whether the target is hidden only for a while.</summary>
    private static bool IsTemporarilyHidden =>
        IsScreenCovered || UIMgr.instance.PanelOpened<NpcDialoguePanel>() || BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit
        || UIMgr.instance.IsPlayerAsked;

    /// <summary>Points at the target of a step. If this is a building, the camera first moves there.</summary>
    private void PointAtTarget(GuideStepInfo step)
    {
        if (step.BattleBulidArrow != 0)
        {
            StartRoutine(ShowBattleBulidArrow(step));
            return;
        }
        if (MovesBuilding(step))
        {
            BeginBuildingMove(step);
            ShowTextAtTop(step, hasTarget: false);
            return;
        }
        if (step.HomeBulidArrow > 0 && FindBuilding(step.HomeBulidArrow) is { } building)
        {
            // LockAtPos is the point at which the camera looks, relative to the building.
            SelfSceneController.GetInstance().GetCameraMoveBuilding(building.IndexId, LockAtPos);
            WorldMarker.AnchoredPosition = new Vector2(step.SpoltX, step.SpoltY); // usually 0: the middle of the screen, to which the camera moves the building
        }
        else if (step.aBattleRecordInfo is { ArrowPosX: > 0 } cell) // a cell of the battlefield
        {
            WorldMarker.AnchoredPosition = MapFight.GetInstance().GetArrowUIPos(new Vector2(cell.ArrowPosX, cell.ArrowPosY));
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
        var arrowOrBuilding = isArrow ? target - _firstArrow + 1 : target; // the number of the arrow, from 1, or the kind of building
        while (_CurStep == step)
        {
            var position = field.GetBuildingPositionUI(arrowOrBuilding, isOwn: step.BattleBulidArrow > 0, isArrow);
            if (position != default)
            {
                WorldMarker.AnchoredPosition = position;
                ShowButton2(step);
                yield break;
            }
            yield return null; // the field isn't ready while the clouds are closed
        }
    }

    /// <summary>Shows the text of a step, and puts the click area over its target. Later, <see cref="_ShowButton"/> only moves the area.</summary>
    private void ShowButton2(GuideStepInfo step)
    {
        var isSpotOverTarget = step.Npc > 0 || step.HomeBulidArrow > 0;
        ShowSpolt(new Vector2(step.SpoltX, step.SpoltY), isSpotOverTarget ? 0 : step.SpoltRadius); // a second bright spot, if the step has one
        _GuideControlInfo = Progress.GetGuideControlInfo(step.Icon); // null if Icon isn't the id of a control
        var hasTarget = step.Npc > 0 || _GuideControlInfo != null;
        if (hasTarget)
        {
            _ShowButton(step, isFirst: true);
        }
        else if (step.Icon is <= 0 and not _noTarget) // the player has to click, but not on a control
        {
            hasTarget = step.BattleBulidArrow != 0 || step.HomeBulidArrow != 0 || step.aBattleRecordInfo is { ArrowPosX: > 0 }; // a place in the world
            if (hasTarget)
            {
                Highlight(WorldMarker.AnchoredPosition, isSpotOverTarget ? SpotSizeOf(step) : _worldTargetSize, isRound: true);
            }
            else
            {
                CoverScreen();
            }
        }
        ShowTextAtTop(step, hasTarget);
        _UIAnimationGroupCtrl.Play(_entranceAnimation);
    }

    /// <summary>Points at the target again, because it has moved with the window's size.</summary>
    private void PointAgainAfterResize()
    {
        if (!IsWaitingForBattle && _CurStep is { } step && _CurGuideInfo != null)
        {
            GuideControl = null;
            ClickArea.Owner.SetActive(false); // makes Highlight place the finger and the text again, even if the target hasn't moved
            PointAtTarget(step);
        }
    }

    /// <summary>Keeps the click area over an NPC or a control. Called every frame.</summary>
    private void FollowTarget()
    {
        if (_CurStep is { } step && _CurGuideInfo != null && (step.Npc > 0 || (_GuideControlInfo != null && UpdateDelay++ % 3 == 0)))
        {
            _ShowButton(step, isFirst: false);
        }
        if (!UIMgr.instance.GetBlocksRaycasts()) // despite the name, false means that clicks are blocked, usually while a panel opens or closes
        {
            UpdateDelay = 0; // searches as soon as clicks are allowed again. Otherwise, a quick click could lead away from the control
        }
    }

    /// <summary>Moves the click area to the NPC or the control. Hides the area while the control is covered or doesn't exist.</summary>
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
        var isReachable = control != null && !IsCovered(control);
        if (!isReachable || IsScreenCovered)
        {
            SetButtonVisible(false);
            Button_Mask.SetActive(isReachable && !IsFree); // otherwise, a click could reach the target without the guide
            CountSearch(control == null ? 1 : -1);
            return;
        }
        if (!IsDrag(step) || GuideControl == null) // the click area doesn't follow a hero's card that the player drags
        {
            GuideControl = control;
            var (middle, size, hasNameBelow) = RectOf((RectTransform)control!.Transform);
            Highlight(middle, size, isRound: false, hasNameBelow);
        }
        else if (!ClickArea.Owner.ActiveSelf && Controls.Get("GO_Way").ActiveSelf) // something has covered the card for a moment; a drag would hide the way
        {
            SetButtonVisible(true);
            SetWayVisible(true); // with the finger
        }
    }

    /// <summary>Moves the click area over an NPC on the world map.</summary>
    private void ShowNPCButton(GuideStepInfo step)
    {
        var position = UIMgr.instance.GetUIPosition(WorldMapSystem.Instance.GetNpcWorldPosition(step.Npc));
        Highlight(position, SpotSizeOf(step), isRound: true);
    }

    /// <summary>Returns the size of the click area over an NPC or a building of the island.</summary>
    private static Vector2 SpotSizeOf(GuideStepInfo step) => step.SpoltRadius > 0 ? new Vector2(step.SpoltRadius) : _worldTargetSize;

    /// <summary>Counts a failed search. After too many, closes the guide: the player has gone where the target can't be clicked.</summary>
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
        var element = (RectTransform)control.Transform;
        var middle = element.ToScreen(element.Rect.Center);
        if (!new Rect(0, 0, Screen.Width, Screen.Height).Contains(middle))
        {
            return true;
        }
        foreach (var hit in Pointers.HitAll(middle)) // from front to back
        {
            if (!hit.Transform.IsChildOf(SkinObject.Transform)) // the guide's own panel doesn't count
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
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        var bottomWithoutName = float.MaxValue;
        foreach (var rect in element.Owner.GetComponentsInChildren<Label>().Select(static name => (RectTransform)name.Transform).Prepend(element))
        {
            rect.GetWorldCorners(corners);
            min = Vector3.Min(min, SkinObject.Transform.InverseTransformPoint(corners[0]));
            max = Vector3.Max(max, SkinObject.Transform.InverseTransformPoint(corners[2]));
            bottomWithoutName = rect == element ? min.Y : bottomWithoutName;
        }
        return (new Vector2(min.X + max.X, min.Y + max.Y) / 2, new Vector2(max.X - min.X, max.Y - min.Y), HasNameBelow: min.Y < bottomWithoutName);
    }

    /// <summary>Clicks a control in place of the player.</summary>
    private static void DoAutoIcon(int controlId)
    {
        if (Progress.GetGuideControlInfo(controlId) is { } control && Scene.Find(control.ControlName) is var button && button != null)
        {
            DoControlClick(button, control);
        }
    }

    /// <summary>Clicks a button.</summary>
    /// <param name="control">The button, or an element on it.</param>
    private static void DoControlClick(SceneObject control, GuideControlInfo info)
    {
        if (info.ControlType is "Button" or "SwitchButton")
        {
            Pointers.Send(Pointers.FindReceiver(control, PointerEventKind.Click), PointerEventKind.Click, new PointerEvent { Hit = control });
        }
    }
}

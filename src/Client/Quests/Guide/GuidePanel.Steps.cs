using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.UI.Dialogue;
using Vantor.UI.Item;
using Vantor.UI.Role;

namespace Vantor.UI.Guide;

/// <content>
/// The course of a step. DoStep starts the next step. _DoStep2 shows it: the conversation, the building or panel that it is about, and what to click.
/// A click there, or the end of the conversation, calls _On_ButtonClick, which ends the step and calls DoStep again.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Value of a step's Type: nothing is dimmed, and the player can click anything.</summary>
    private const int _freeStep = 1;

    /// <summary>Value of a step's dialogue: a picture is shown instead of a conversation.</summary>
    private const int _pictureDialogue = -1;

    /// <summary>Offset from a building to the middle of the screen when the camera shows it, in cells.</summary>
    private static readonly Vector2 LockAtPos = new(2, 2);

    private NpcDialoguePanel? _NpcDialoguePanel;

    /// <summary>The negated id of the hero who was introduced last, so that no hero is introduced twice in a row.</summary>
    private int _CurFirstShow;

    /// <summary>Whether the current step dims nothing and lets the player click anything.</summary>
    private bool IsFree => _CurStep?.Type == _freeStep;

    /// <summary>Starts the next step, or ends the guide after its last step.</summary>
    private void DoStep()
    {
        var guide = _CurGuideInfo;
        if (guide == null)
        {
            return;
        }
        Progress.RequestRecordStep((int)guide.GuideId, _StepId - 1);
        if (_StepId >= _GuideStepInfoList.Count)
        {
            OverGuide(null, close: true);
            return;
        }
        Post(SysMessageTypes.SMT_Guide_Step_Over, (int)guide.GuideId, _StepId);
        if (_CurStep is { KeyFlag: true }) // the guide counts as seen after this step
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        _CurStep = _GuideStepInfoList[_StepId++];
        if (!WaitForBattle(_CurStep))
        {
            _DoStep2(_CurStep); // shows the step
        }
    }

    /// <summary>Calls DoStep one frame later, unless another step or guide has started by then.</summary>
    private IEnumerator _DoStep(GuideStepInfo step)
    {
        yield return null;
        if (_CurStep == step)
        {
            DoStep();
        }
    }

    /// <summary>Shows the step that DoStep has started, after the wait for a battle if there is one.</summary>
    private void _DoStep2(GuideStepInfo step)
    {
        HideAll();
        ShowDialogue(step);
        if (step.SelectedBulid > 0)
        {
            LookAt(step.SelectedBulid);
        }
        if (step.AutoItem > 0)
        {
            UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(step.AutoItem);
        }
        DoAutoIcon(step.AutoIcon); // clicks this control in place of the player
        if (step.Npc < 0 && step.Npc != _CurFirstShow)
        {
            // A negative number is the negated id of a hero to introduce, a positive one the id of an NPC on the world map.
            _CurFirstShow = step.Npc;
            UIMgr.instance.OpenPanel<HeroFirstShow>().Show(-step.Npc);
        }
        PointAtTarget(step); // shows what to click
    }

    private void ShowDialogue(GuideStepInfo step)
    {
        if (step.dialogue == _pictureDialogue)
        {
            UIMgr.instance.OpenPanel<GuideTempPanel>();
        }
        if (step.dialogue <= 0)
        {
            return;
        }
        if (_NpcDialoguePanel == null || step.Follow) // Follow: the panel opens anew
        {
            CloseDialog();
            _NpcDialoguePanel = UIMgr.instance.OpenPanel<NpcDialoguePanel>();
            _NpcDialoguePanel.CloseEvent += On_NpcDialoguePanelClose;
        }
        _NpcDialoguePanel.SetDelayClose(step.CloseTime);
        _NpcDialoguePanel.Init(step.dialogue, callback: null);
        if (step.ShadowFlag)
        {
            UIMgr.instance.ShowPanelBase(UILayer.Tips); // dims the screen behind the conversation
        }
        else
        {
            UIMgr.instance.HidePanelBase(UILayer.Tips);
        }
    }

    private void On_NpcDialoguePanelClose(UIBase panel)
    {
        if (panel != _NpcDialoguePanel)
        {
            return;
        }
        _NpcDialoguePanel = null;
        if (PlayerSys.OwnId != 0)
        {
            _On_ButtonClick(clicksControl: false);
        }
        else
        {
            UIMgr.instance.CloseAll(CloseGuide: true); // no player is logged in any more
        }
    }

    /// <summary>Closes the conversation without ending the step.</summary>
    private void CloseDialog()
    {
        if (_NpcDialoguePanel != null)
        {
            _NpcDialoguePanel.CloseEvent -= On_NpcDialoguePanelClose;
            _NpcDialoguePanel.Close();
            _NpcDialoguePanel = null;
        }
    }

    private void On_ButtonClick() => _On_ButtonClick(clicksControl: true);

    /// <summary>Ends the step and starts the next one.</summary>
    /// <param name="clicksControl">Whether to pass the click on to the control of the step.</param>
    private void _On_ButtonClick(bool clicksControl)
    {
        // With a negative HomeBulidArrow, the player has to move a building, and a click isn't enough.
        if (DoClosing || _CurStep is not { } step || _CurGuideInfo == null || StopFps > 0 || (clicksControl && step.HomeBulidArrow < 0))
        {
            return;
        }
        if (step.SoundId > 0)
        {
            SoundController.singleton.PlaySound(step.SoundId, source: null);
        }
        _Button.Owner.SetActive(false);
        ContinueBattle(step);
        if (step.Npc > 0)
        {
            WorldMapSystem.Instance.RequestApproachNpc(step.Npc);
        }
        if (step.HomeBulidArrow > 0)
        {
            LookAt(step.HomeBulidArrow);
        }
        if (GuideControl != null && _GuideControlInfo != null) // the step's control, which was found
        {
            if (clicksControl)
            {
                DoControlClick(GuideControl, _GuideControlInfo);
            }
        }
        else if (step.dialogue <= 0 && !FinishStep(step))
        {
            return;
        }
        DoStep(); // starts the next step
        if (_NpcDialoguePanel != null && (_CurGuideInfo == null || _CurStep is not { dialogue: > 0 } || StopFps > 0))
        {
            CloseDialog();
        }
    }

    /// <summary>Does what a click means in a step without a control. Returns whether the next step can start now.</summary>
    private bool FinishStep(GuideStepInfo step)
    {
        if (step.BattleBulidArrow >= _firstArrow) // the step points at an arrow, which stands for a side to attack
        {
            MapFight.GetInstance().GuideSelectDir(); // attacks from the left
        }
        else if (step.BattleBulidArrow != 0) // the step points at a building in the battle, which Image_Down marks
        {
            SetLandingPlace(Image_Down, heroNumber: 5); // the next hero lands there, as with any number above 2
        }
        else if (step.Icon == _clickAnywhere)
        {
            StartRoutine(_DoStep(step)); // starts the next step one frame later, so that the click can reach the control below first
            return false;
        }
        else if (step.Icon == _closeScreen)
        {
            UIMgr.instance.CloseFirstPanel(IgnorGuide: true);
            Post(SysMessageTypes.SMT_CloseBuildingButton);
        }
        else if (_CurGuideInfo!.NextGuideId > 0)
        {
            _Button.Owner.SetActive(true); // stays clickable: this guide only ends when the next one is posted, for example because a panel has opened
            return false;
        }
        return true;
    }

    /// <summary>Moves the camera to the player's building of a kind, and selects it.</summary>
    private void LookAt(int buildingId)
    {
        if (FindBuilding(buildingId) is { } building)
        {
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, LockAtPos, buildingUp: false, showBuildingList: true); // selects the building without lifting it
        }
    }

    /// <summary>
    /// Finds the player's building of a kind, with the level that the current step asks for. Steps count levels from 1; 0 is any level.
    /// </summary>
    private BuildingData? FindBuilding(int buildingId) => BuildingSys.GetInstance().GetBuildingData(buildingId, _CurStep!.SelectedBulidLevel - 1);
}

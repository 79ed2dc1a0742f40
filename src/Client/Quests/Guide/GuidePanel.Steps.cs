using System.Collections;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Game.WorldMap;
using Vantor.Net;
using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;
using Vantor.UI.Dialogue;
using Vantor.UI.Item;
using Vantor.UI.Role;

namespace Vantor.UI.Guide;

/// <content>
/// The steps of a guide, one after the other. DoStep starts the next step, and _DoStep does so one frame later. _DoStep2 shows the step: a
/// conversation, a building or an item, and what to click. A click there or the end of the conversation ends the step, and the next one starts.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Value of a step's Type: nothing is dimmed, and the player can click anything.</summary>
    private const int _freeStep = 1;

    /// <summary>Value of a step's <c>dialogue</c>: instead of a conversation, pictures explain battles.</summary>
    private const int _pictureConversation = -1;

    /// <summary>Offset from a building to where the camera looks, in cells. "Lock" is a misspelt "look".</summary>
    private static readonly Vector2 LockAtPos = new(2, 2);

    /// <summary>The open conversation of the guide; null for none.</summary>
    private NpcDialoguePanel? _NpcDialoguePanel;

    /// <summary>The negated id of the hero who was introduced last. No hero is introduced twice in a row.</summary>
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
        var endedStep = _StepId - 1; // _StepId is the index of the next step, so this is -1 when the guide begins
        Progress.RequestRecordStep((int)guide.GuideId, endedStep);
        if (_StepId >= _GuideStepInfoList.Count)
        {
            OverGuide(null, close: true);
            return;
        }
        Post(SysMessageTypes.SMT_Guide_Step_Over, (int)guide.GuideId, _StepId); // the number of steps that are over
        if (_CurStep is { KeyFlag: true }) // the guide counts as seen after this step
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        _CurStep = _GuideStepInfoList[_StepId++];
        if (!WaitForBattle(_CurStep)) // otherwise the step is shown later, at a certain moment of the battle
        {
            _DoStep2(_CurStep);
        }
    }

    /// <summary>Removes what the last step has shown, and shows this step.</summary>
    private void _DoStep2(GuideStepInfo step)
    {
        HideAll();
        ShowConversation(step);
        if (step.SelectedBulid > 0)
        {
            LookAt(step.SelectedBulid);
        }
        if (step.AutoItem > 0)
        {
            UIMgr.instance.OpenPanel<ItemViewPanel>().SelectSingleItem(step.AutoItem);
        }
        DoAutoIcon(step.AutoIcon); // clicks this control in place of the player
        IntroduceHero(step);
        PointAtTarget(step); // shows what to click
    }

    /// <summary>Introduces a new hero if the step's Npc is negative. Npc is then the hero's negated id.</summary>
    private void IntroduceHero(GuideStepInfo step)
    {
        if (step.Npc < 0 && step.Npc != _CurFirstShow)
        {
            _CurFirstShow = step.Npc;
            UIMgr.instance.OpenPanel<HeroFirstShow>().Show(-step.Npc);
        }
    }

    /// <summary>Shows the conversation of a step, if it has one.</summary>
    private void ShowConversation(GuideStepInfo step)
    {
        if (step.dialogue == _pictureConversation)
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

    /// <summary>Ends the step when the player has finished the conversation.</summary>
    private void On_NpcDialoguePanelClose(UIBase panel)
    {
        if (panel != _NpcDialoguePanel)
        {
            return;
        }
        _NpcDialoguePanel = null;
        if (PlayerSys.OwnId != 0)
        {
            EndStep();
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

    /// <summary>
    /// Called when the player clicks where the step points. Ignores clicks on a control while the server's answer to an earlier one is missing, because
    /// the same request wouldn't be sent again, and the step would end without it.
    /// </summary>
    private void On_ButtonClick()
    {
        if (GuideControl == null || !NetManager.GetInstance().IsAnswerAwaited)
        {
            _On_ButtonClick(isClick: true);
        }
    }

    /// <summary>Ends the step without a click: the player has finished a conversation or a drag.</summary>
    private void EndStep() => _On_ButtonClick(isClick: false);

    /// <summary>Ends the step and starts the next one. Despite the method's name, the player needn't have clicked.</summary>
    /// <param name="isClick">Whether the player has clicked. The control at which the step points then receives the click.</param>
    private void _On_ButtonClick(bool isClick)
    {
        if (DoClosing || _CurGuideInfo == null || _CurStep is not { } step || IsWaitingForBattle)
        {
            return; // no step is shown
        }
        if (isClick && MovesBuilding(step))
        {
            return; // this step only ends when the building has been moved
        }
        if (step.SoundId > 0)
        {
            SoundController.singleton.PlaySound(step.SoundId, source: null);
        }
        ClickArea.Owner.SetActive(false);
        ContinueBattle(step);
        if (step.Npc > 0)
        {
            WorldMapSystem.Instance.RequestApproachNpc(step.Npc);
        }
        if (step.HomeBulidArrow > 0)
        {
            LookAt(step.HomeBulidArrow);
        }
        if (GuideControl != null && _GuideControlInfo != null) // the step points at a control
        {
            if (isClick)
            {
                DoControlClick(GuideControl, _GuideControlInfo);
            }
        }
        else if (step.dialogue <= 0 && !FinishWithoutControl(step))
        {
            return;
        }
        DoStep();
        var hasConversation = _CurGuideInfo != null && _CurStep is { dialogue: > 0 } && !IsWaitingForBattle;
        if (!hasConversation)
        {
            CloseDialog(); // the conversation of the step that has ended
        }
    }

    /// <summary>Ends a step that points at a place in the world, or at nothing. Returns whether the next step starts at once.</summary>
    private bool FinishWithoutControl(GuideStepInfo step)
    {
        if (step.BattleBulidArrow != 0)
        {
            FinishInBattle(step);
            return true;
        }
        if (step.Icon == _clickAnywhere)
        {
            ClickArea.Owner.SetActive(true); // until the next frame, so that the control below also receives this click
            _PassEventCtrl.PassNext();
            StartRoutine(_DoStep(step));
            return false;
        }
        if (step.Icon == _closeScreen)
        {
            UIMgr.instance.CloseFirstPanel(IgnorGuide: true);
            Post(SysMessageTypes.SMT_CloseBuildingButton);
            return true;
        }
        if (_CurGuideInfo!.NextGuideId > 0)
        {
            ClickArea.Owner.SetActive(true); // the step stays visible until the next guide begins
            return false;
        }
        return true;
    }

    /// <summary>Ends a step that points at something in a battle: begins the attack, or sets where the next hero lands.</summary>
    private void FinishInBattle(GuideStepInfo step)
    {
        if (step.BattleBulidArrow >= _firstArrow) // an arrow for the direction of the attack
        {
            MapFight.GetInstance().GuideSelectDir(); // in the tutorial, every attack comes from the left
        }
        else // a building, which WorldMarker marks
        {
            SetLandingPlace(WorldMarker, heroNumber: 5); // any number except 1 and 2, which have fixed landing places
        }
    }

    /// <summary>Starts the next step one frame later, unless another step or guide has started by then.</summary>
    /// <param name="step">The step that has just ended.</param>
    private IEnumerator _DoStep(GuideStepInfo step)
    {
        yield return null;
        if (_CurStep == step)
        {
            DoStep();
        }
    }

    /// <summary>Moves the camera to the player's building of this kind, and selects the building.</summary>
    private void LookAt(int buildingId)
    {
        if (FindBuilding(buildingId) is { } building)
        {
            // If the player was placing a new building, showBuildingList opens the list of new buildings again.
            SelfSceneController.GetInstance().LookAtBuilding(building.IndexId, LockAtPos, buildingUp: false, showBuildingList: true);
        }
    }

    /// <summary>Finds the player's building of this kind and of the current step's level.</summary>
    private BuildingData? FindBuilding(int buildingId) =>
        BuildingSys.GetInstance().GetBuildingData(buildingId, _CurStep!.SelectedBulidLevel - 1); // steps count levels from 1, buildings from 0
}

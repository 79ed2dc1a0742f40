using System.Collections;
using Vantor.Battle;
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
/// What a step does besides pointing at a control: conversations, camera moves, opening panels, and waiting for a battle. DoStep starts the next step.
/// _DoStep2 shows it, at once or after the wait for a battle. _DoStep calls DoStep one frame later.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Value of a step's Type: nothing is dimmed, and the player can click anything.</summary>
    private const int _freeStep = 1;

    /// <summary>Values of a guide's GuideType: it counts as seen at its end, or at its beginning. Other guides count as seen after the step with a KeyFlag.</summary>
    private const int _seenAtEnd = 1;
    private const int _seenAtBegin = 2;

    // Special values of a step's Icon, which is otherwise the id of the control to click.

    /// <summary>A click anywhere ends the step. It also reaches the control below it.</summary>
    private const int _clickAnywhere = -1;

    /// <summary>A click anywhere ends the step, and closes the open panel.</summary>
    private const int _closeScreen = -2;

    /// <summary>There is nothing to click.</summary>
    private const int _noTarget = -99;

    /// <summary>Value of a step's dialogue: a picture is shown instead of a conversation.</summary>
    private const int _pictureDialogue = -1;

    /// <summary>Offset from a building to the middle of the screen when the camera shows it, in cells.</summary>
    private static readonly Vector2 LockAtPos = new(2, 2);

    private NpcDialoguePanel? _NpcDialoguePanel;

    /// <summary>Frame of the battle at which the step is shown; 0 if the step doesn't wait for a battle.</summary>
    private int StopFps;

    /// <summary>Frame of the battle at which the camera moves; 0 for none.</summary>
    private int CameraFPS;

    /// <summary>Whether the panel is hidden and clicks are blocked until the battle has reached <see cref="StopFps"/>.</summary>
    private bool _UiStop;
    private bool _hasBattleBegun;
    private bool _isBattlePaused;

    /// <summary>The negated id of the hero who was introduced last, so that no hero is introduced twice in a row.</summary>
    private int _CurFirstShow;

    /// <summary>Prepares a step that depends on a battle. Returns true if the step has to wait for a certain frame of the battle.</summary>
    private bool WaitForBattle(GuideStepInfo step)
    {
        var battle = step.aBattleRecordInfo;
        CameraFPS = step.CameraFPS;
        Log.Info($"////////CameraFPS = {CameraFPS}");
        StopFps = Math.Max(battle?.StopFps ?? 0, 0);
        if (StopFps == 0)
        {
            return false;
        }
        if (battle!.BattleLog > 0) // the number of a recorded battle
        {
            BattleScheduler.singleton.ShowBattleRecord($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec/{battle.BattleLog}.p").Forget();
        }
        HideAll();
        _hasBattleBegun = false;
        BlockTouches();
        return true;
    }

    /// <summary>
    /// Hides the panel and blocks clicks. Does nothing if they are still blocked. Despite their names, SetBlocksRaycasts(false) blocks clicks, and
    /// GetBlocksRaycasts is true while clicks aren't blocked.
    /// </summary>
    private void BlockTouches()
    {
        if (!_UiStop || UIMgr.instance.GetBlocksRaycasts())
        {
            SetBlocksRaycasts(false);
            SetUiStop(true);
        }
    }

    /// <summary>Ends the wait for a frame of the battle: unblocks clicks, and continues a paused battle.</summary>
    private void EndWait()
    {
        StopFps = 0;
        if (_UiStop)
        {
            SetBlocksRaycasts(true);
            SetUiStop(false);
        }
        if (_isBattlePaused)
        {
            SetBattleSpeed(GameSpeed.Normal);
        }
    }

    /// <summary>
    /// Moves the camera at frame <see cref="CameraFPS"/> of the battle, and shows the step at frame <see cref="StopFps"/>. Called every frame.
    /// </summary>
    private void FollowBattle()
    {
        var frame = BattleScheduler.singleton.ActionFps;
        if (CameraFPS > 0 && frame >= CameraFPS)
        {
            CameraFPS = 0;
            var camera = Camera.Main!.Transform;
            var goal = new Vector3(_CurStep!.CameraMoveX, _CurStep.CameraMoveY, _CurStep.CameraMoveZ);
            camera.TweenLocalPosition(goal, Vector3.Distance(camera.LocalPosition, goal) / Math.Max(_CurStep.CameraMoveSpeed, (short)1));
        }
        if (StopFps == 0)
        {
            return;
        }
        var isUnderWay = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE;
        if (isUnderWay)
        {
            _hasBattleBegun = true;
            BlockTouches(); // the clouds before a battle unblock clicks, in some cases after it has begun
        }
        if (_hasBattleBegun && !isUnderWay)
        {
            OverGuide(null, close: true); // the battle has ended before the step could begin
        }
        else if (frame >= StopFps)
        {
            EndWait();
            MapData.GetInstance().SetDownUI(false); // touches on controls no longer reach the battlefield, and heroes can land anywhere
            if (!_CurStep!.aBattleRecordInfo.FpsFlag) // with this flag, the battle continues while the step is shown
            {
                SetBattleSpeed(GameSpeed._0X);
            }
            _DoStep2(_CurStep); // shows the step
        }
    }

    private void SetBattleSpeed(GameSpeed speed)
    {
        _isBattlePaused = speed == GameSpeed._0X;
        BattleScheduler.singleton.ChangeGameSpeed(speed);
    }

    /// <summary>Shows a step, after the wait for a battle if there is one.</summary>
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
        PointAtTarget(step);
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
        if (step.aBattleRecordInfo is { StopFps: > 0 } battle)
        {
            MapData.GetInstance().SetDownUI(true); // touches on controls reach the battlefield, and heroes land where the tutorial says
            if (battle is { Do_Continue: true, FpsFlag: false })
            {
                Log.Info("Seep Normal");
                SetBattleSpeed(GameSpeed.Normal);
            }
        }
        if (step.Npc > 0)
        {
            WorldMapSystem.Instance.RequestApproachNpc(step.Npc);
        }
        if (step.HomeBulidArrow > 0)
        {
            LookAt(step.HomeBulidArrow);
        }
        if (GuideControl != null && _GuideControlInfo != null)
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
        if (step.BattleBulidArrow >= _firstArrow) // the step points at an arrow that stands for a side to attack
        {
            MapFight.GetInstance().GuideSelectDir(); // attacks from the left
        }
        else if (step.BattleBulidArrow != 0) // the step points at a building in the battle
        {
            SetLandingPlace(Image_Down, new Vector3(5)); // the next hero must land there, up to 5 units away
        }
        else if (step.Icon == _clickAnywhere)
        {
            StartRoutine(_DoStep(step)); // starts the next step one frame later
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

    /// <summary>Starts the next step after the click has reached the control below, unless that has already started another guide.</summary>
    private IEnumerator _DoStep(GuideStepInfo step)
    {
        yield return null;
        if (_CurStep == step)
        {
            DoStep(); // starts the next step
        }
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

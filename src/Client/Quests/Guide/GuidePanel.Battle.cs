using Vantor.Battle;
using Vantor.Game.Map;

namespace Vantor.UI.Guide;

/// <content>
/// Steps that appear at a certain moment of a battle. Until then, the panel is hidden and clicks are blocked. While the step is shown, the battle is
/// usually paused.
/// </content>
public sealed partial class GuidePanel
{
    /// <summary>Frame of the battle at which the step is shown; 0 for none.</summary>
    private int StopFps;

    /// <summary>Frame of the battle at which the camera moves; 0 for none.</summary>
    private int CameraFPS;

    /// <summary>Whether the panel is hidden and clicks are blocked until the battle has reached <see cref="StopFps"/>.</summary>
    private bool _UiStop;
    private bool _hasBattleBegun;
    private bool _isBattlePaused;

    /// <summary>Whether the current step isn't shown yet, because it appears at a certain frame of the battle.</summary>
    private bool IsWaitingForBattle => StopFps > 0;

    /// <summary>Returns whether a step only appears at a certain frame of a battle. If so, hides the panel until then.</summary>
    private bool WaitForBattle(GuideStepInfo step)
    {
        var battle = step.aBattleRecordInfo;
        CameraFPS = step.CameraFPS;
        Log.Info($"////////CameraFPS = {CameraFPS}");
        StopFps = Math.Max(battle?.StopFps ?? 0, 0);
        if (!IsWaitingForBattle)
        {
            return false;
        }
        if (battle!.BattleLog > 0) // the number of a recorded battle
        {
            BattleScheduler.singleton.ShowBattleRecord($"{AssetBundlePath.GetInstance().StreamingAssetPathUrl}/BattleRec/{battle.BattleLog}.p").Forget();
        }
        HideAll();
        _hasBattleBegun = false;
        BlockClicks();
        return true;
    }

    /// <summary>
    /// Hides the panel and blocks clicks. Despite their names, SetBlocksRaycasts(false) blocks clicks, and GetBlocksRaycasts is true while clicks are
    /// allowed.
    /// </summary>
    private void BlockClicks()
    {
        if (!_UiStop || UIMgr.instance.GetBlocksRaycasts())
        {
            SetBlocksRaycasts(false);
            SetUiStop(true);
        }
    }

    /// <summary>Ends the wait for a frame of the battle, and unblocks clicks. If a step has paused the battle, continues it.</summary>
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

    /// <summary>Moves the camera at frame <see cref="CameraFPS"/>, and shows the step at frame <see cref="StopFps"/>. Called every frame.</summary>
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
        if (!IsWaitingForBattle)
        {
            return;
        }
        var isUnderWay = BattleScheduler.singleton.ECombatPhase == E_CombatPhase.IN_BATTLE;
        if (isUnderWay)
        {
            _hasBattleBegun = true;
            BlockClicks(); // again, because the battle allows clicks as soon as the clouds no longer cover the screen
        }
        if (_hasBattleBegun && !isUnderWay)
        {
            OverGuide(null, close: true); // the battle has ended before the step could begin
        }
        else if (frame >= StopFps)
        {
            EndWait();
            MapData.GetInstance().SetDownUI(false); // the tutorial no longer chooses where heroes land
            if (!_CurStep!.aBattleRecordInfo.FpsFlag) // with this flag, the battle continues while the step is shown
            {
                SetBattleSpeed(GameSpeed._0X);
            }
            _DoStep2(_CurStep);
        }
    }

    /// <summary>Continues the battle after a step that has appeared in it. Does nothing after other steps.</summary>
    private void ContinueBattle(GuideStepInfo step)
    {
        if (step.aBattleRecordInfo is { StopFps: > 0 } battle)
        {
            MapData.GetInstance().SetDownUI(true); // the tutorial chooses where the hero of this step lands
            if (battle is { Do_Continue: true, FpsFlag: false })
            {
                Log.Info("Seep Normal");
                SetBattleSpeed(GameSpeed.Normal);
            }
        }
    }

    private void SetBattleSpeed(GameSpeed speed)
    {
        _isBattlePaused = speed == GameSpeed._0X;
        BattleScheduler.singleton.ChangeGameSpeed(speed);
    }
}

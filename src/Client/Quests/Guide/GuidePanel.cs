using Vantor.Game.Map;
using Vantor.Sys.Guide;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guide;

/// <summary>
/// The panel that shows a guide of the tutorial. A step of a guide points at a control, shows where to drag, plays a conversation, moves the camera or
/// waits for a battle.
/// </summary>
public sealed partial class GuidePanel : UIBase_Guide
{
    private const int _entranceAnimation = 16;

    /// <summary>Value of a guide's GuideType: the guide counts as seen when it ends.</summary>
    private const int _seenAtEnd = 1;

    /// <summary>Value of a guide's GuideType: the guide counts as seen when it begins.</summary>
    private const int _seenAtBegin = 2;

    /// <summary>Seconds after which the last step of a guide times out.</summary>
    private const float _lastStepSeconds = 60;

    private readonly Queue<GuideInfo> GuideInfoQueue = [];
    private List<GuideStepInfo> _GuideStepInfoList = [];
    private GuideInfo? _CurGuideInfo;
    private GuideStepInfo? _CurStep;

    /// <summary>Index of the next step, not of the current one.</summary>
    private int _StepId;

    /// <summary>Seconds left until the last step of a guide times out; 0 if the countdown hasn't begun.</summary>
    private float _GuideTimeout;

    /// <summary>Whether the panel is closing.</summary>
    private bool DoClosing;

    /// <summary>
    /// Whether the panel has shown a hint for a quest since it opened. The code calls a hint a debug guide. If true, the next guide of the tutorial
    /// replaces the current guide at once, and isn't queued.
    /// </summary>
    private bool LastDebugMode;

    private static GuideSys Progress => GuideSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guide.Prefab.GuidePanel_prefab;

    /// <summary>Shows a guide as a hint for a quest. If no player is logged in any more, closes all panels instead.</summary>
    /// <param name="debugMode">True for a hint, which is shown regardless of the guide's conditions.</param>
    public static void StartDebugGuide(int guideId, bool debugMode)
    {
        if (PlayerSys.OwnId == 0)
        {
            UIMgr.instance.CloseAll(CloseGuide: true);
        }
        else if (Progress.GetGuideInfo(guideId) is { } guide)
        {
            var panel = UIMgr.instance.OpenPanel<GuidePanel>();
            panel.BeginGuide(guide, processType: 0, debugMode);
            panel.LastDebugMode = debugMode;
        }
    }

    /// <summary>Closes a guide that was shown as a hint, if its current step lets the player click anything.</summary>
    public static void EndDebugGuide()
    {
        var panel = UIMgr.instance.PanelOpened<GuidePanel>() ? UIMgr.instance.OpenPanel<GuidePanel>() : null;
        if (panel != null && panel.LastDebugMode && panel.GetCurType() == _freeStep)
        {
            panel.Close();
        }
    }

    public override void OnCreate()
    {
        FindControls();
        this.Hear(SysMessageTypes.SMT_BuildingMoveOver, OnSMT_BuildingMoveOver);
        this.Hear(SysMessageTypes.SMT_MoveCameraOver, CheckMovePos);
        this.HearResize(PointAgainAfterResize);
    }

    /// <summary>Shows a guide, or queues it if another guide is shown. Ignores guides that the player has already seen.</summary>
    /// <param name="processType">1 if the player has left the game during this guide, otherwise 0.</param>
    /// <param name="debugMode">True for a hint, which is shown regardless of the guide's conditions.</param>
    public void BeginGuide(GuideInfo guide, int processType, bool debugMode)
    {
        if (GuideSys.FirstShow) // the opening story is shown, and the guide appears after it
        {
            SetVisible(false);
        }
        if (!debugMode)
        {
            if (Progress.IsGuideOver(guide.GuideId))
            {
                if (_CurGuideInfo == null)
                {
                    DoNextGuide(null, close: true);
                }
                return;
            }
            if (_CurGuideInfo?.NextGuideId == guide.GuideId)
            {
                OverGuide(guide, close: false);
                return;
            }
            if (!Progress.ReCheckGuide(guide))
            {
                // The guide can't run in the current view, or while a panel is open. GuideConditionDetector starts it again later.
                DoNextGuide(null, close: true);
                return;
            }
            if (LastDebugMode)
            {
                DropCurrentGuide();
            }
        }
        if (_CurGuideInfo != null)
        {
            if (_CurGuideInfo != guide && !GuideInfoQueue.Contains(guide))
            {
                GuideInfoQueue.Enqueue(guide);
            }
            return;
        }
        _CurGuideInfo = guide;
        _CurStep = null;
        _StepId = 0;
        _GuideStepInfoList = StepsOf(guide, processType);
        if (_GuideStepInfoList.Count == 0)
        {
            return; // a guide without steps ends by its timeout
        }
        MapData.GetInstance().SetDownUI(false); // the tutorial no longer chooses where a building or hero goes
        if (guide.GuideId < GuideSys.FirstHintId)
        {
            Progress.CurGuideId = guide.GuideId;
        }
        if (guide.GuideType == _seenAtBegin)
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        if (guide.GuideId == GlobalInfo.GuideFlag) // this guide needs monsters on the world map
        {
            Log.Info("SpawnNewGuideMonsters");
            MainMapSys.GetInstance().SpawnNewGuideMonsters();
        }
        DoStep();
    }

    public void SetVisible(bool isVisible)
    {
        SkinObject.SetActive(isVisible);
        if (isVisible && _finger.Owner.ActiveSelf)
        {
            _UIAnimationGroupCtrl.Play(_entranceAnimation);
        }
    }

    /// <summary>Shows the panel and allows clicks (true), or hides the panel and blocks all clicks (false).</summary>
    public void SetBlocksRaycasts(bool isOn)
    {
        SetVisible(isOn);
        UIMgr.instance.SetBlocksRaycasts(isOn);
    }

    /// <summary>Records whether the panel waits for a battle, here and in the map's data.</summary>
    public void SetUiStop(bool isStopped)
    {
        _UiStop = isStopped;
        MapData.GetInstance().SetUiStop(isStopped);
    }

    /// <summary>Returns the type of the current step, as in the table; 0 if there is none.</summary>
    public int GetCurType() => _CurStep?.Type ?? 0;

    public override bool OnCloseQuery()
    {
        CloseDialog();
        DoClosing = true;
        return base.OnCloseQuery();
    }

    /// <summary>Ends everything that the current step has blocked or paused, and clears the queue.</summary>
    public override void OnClosed()
    {
        CloseDialog();
        EndWait();
        EndBuildingMove();
        _CurGuideInfo = null;
        _CurStep = null;
        foreach (var guide in GuideInfoQueue)
        {
            guide.Posted = false; // not shown yet, so it can be posted again
        }
        GuideInfoQueue.Clear();
        base.OnClosed();
    }

    protected override void Frame()
    {
        DelayDoDrag();
        if (AdvanceTimeout())
        {
            Log.Info("CheckGuideTimeout>>>>>>>>>");
            SetBattleSpeed(GameSpeed.Normal);
            OverGuide(null, close: true);
            return;
        }
        FollowBattle();
        if (!IsWaitingForBattle)
        {
            FollowTarget();
        }
    }

    /// <summary>
    /// Returns the steps to show. Some guides have other steps if a certain control exists, or if the player has left the game during the guide.
    /// </summary>
    private static List<GuideStepInfo> StepsOf(GuideInfo guide, int processType)
    {
        var control = Progress.GetGuideControlInfo(guide.ProcessType3Window);
        if (control != null && Scene.Find(control.ControlName) != null)
        {
            return guide.GuideStepInfoList3;
        }
        return processType != 0 && guide.GuideStepInfoList2.Count > 0 ? guide.GuideStepInfoList2 : guide.GuideStepInfoList;
    }

    /// <summary>
    /// Counts down while the last step of a guide is shown, and returns whether the time is over. The countdown isn't reset when another guide begins.
    /// </summary>
    private bool AdvanceTimeout()
    {
        if (_CurGuideInfo is not { NextGuideId: < 1 } || _StepId < _GuideStepInfoList.Count)
        {
            return false;
        }
        _GuideTimeout = _GuideTimeout == 0 ? _lastStepSeconds : Math.Max(_GuideTimeout - Time.Delta, 0);
        return _GuideTimeout == 0;
    }

    /// <summary>Ends the current guide, and shows the next one. Guides of the type <see cref="_seenAtEnd"/> now count as seen.</summary>
    /// <param name="next">The guide to show next; null for the first one in the queue.</param>
    /// <param name="close">Whether the panel closes if there is no next guide.</param>
    private void OverGuide(GuideInfo? next, bool close)
    {
        if (_CurGuideInfo?.GuideId == GlobalInfo.KillGuideFlag) // after this guide, the tutorial's monsters leave the world map
        {
            MainMapSys.GetInstance().KillAllQuestMonsters();
        }
        if (_CurGuideInfo is { GuideType: _seenAtEnd } guide)
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        DoNextGuide(next, close);
    }

    /// <summary>Drops the current guide without recording it as seen, and shows the next one. For the parameters, see <see cref="OverGuide"/>.</summary>
    private void DoNextGuide(GuideInfo? next, bool close)
    {
        DropCurrentGuide();
        if (next == null && !GuideInfoQueue.TryDequeue(out next))
        {
            if (close)
            {
                Close();
            }
            return;
        }
        BeginGuide(next, processType: 0, debugMode: false);
    }

    private void DropCurrentGuide()
    {
        _CurGuideInfo = null;
        EndWait();
        EndBuildingMove();
        HideAll();
    }
}

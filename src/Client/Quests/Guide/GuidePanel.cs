using Vantor.Game.Map;
using Vantor.Sys.Guide;
using Vantor.Sys.WorldMap;

namespace Vantor.UI.Guide;

/// <summary>
/// Plays a guide. Each of its steps shows what to touch or where to drag, tells a story, moves the camera or waits for a battle, and is
/// over when the player has done so. Guides that are announced meanwhile wait for their turn.
/// </summary>
public sealed partial class GuidePanel : UIBase_Guide
{
    private const int _entrance = 16;

    /// <summary>The last step of a guide doesn't wait for ever.</summary>
    private const float _lastStepSeconds = 60;

    private readonly Queue<GuideInfo> GuideInfoQueue = [];
    private List<GuideStepInfo> _GuideStepInfoList = [];
    private GuideInfo? _CurGuideInfo;
    private GuideStepInfo? _CurStep;

    /// <summary>The step that comes next.</summary>
    private int _StepId;
    private float _GuideTimeout;
    private bool DoClosing;

    /// <summary>A guide was shown whatever its conditions say. Until the panel closes, each one makes way for the next that is announced.</summary>
    private bool LastDebugMode;

    private static GuideSys Progress => GuideSys.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guide.Prefab.GuidePanel_prefab;

    /// <summary>Shows a guide on demand, wherever the player is.</summary>
    public static void StartDebugGuide(int guideId, bool debugMode)
    {
        if (PlayerSys.OwnId == 0)
        {
            UIMgr.instance.CloseAll(CloseGuide: true);
        }
        else if (Progress.GetGuideInfo(guideId) is { } guide)
        {
            var panel = UIMgr.instance.OpenPanel<GuidePanel>();
            panel.BeginGuide(guide, 0, debugMode);
            panel.LastDebugMode = debugMode;
        }
    }

    /// <summary>The player has gone on by himself: a guide on demand that left him free is over.</summary>
    public static void EndDebugGuide()
    {
        var panel = UIMgr.instance.PanelOpened<GuidePanel>() ? UIMgr.instance.OpenPanel<GuidePanel>() : null;
        if (panel != null && panel.LastDebugMode && panel.GetCurType() == _free)
        {
            panel.Close();
        }
    }

    /// <summary>
    /// Not while the step waits unseen, or leaves the player free. Where it points at the way back, or lets any touch pass on, the key is
    /// as good as one.
    /// </summary>
    public override bool TakeBackKey()
    {
        if (StopFps == 0 && (!_Button.Owner.ActiveSelf || IsFree))
        {
            return false;
        }
        if (StopFps == 0 && _CurStep?.Icon == _passOn)
        {
            _On_ButtonClick(forwards: true);
            return false;
        }
        if (_GuideControlInfo?.ControlName.Split('/')[^1] is "Btn_Close" or "Btn_Back")
        {
            _On_ButtonClick(forwards: true);
        }
        return true;
    }

    public override void OnCreate()
    {
        FindParts();
        this.Hear(SysMessageTypes.SMT_BuildingMoveOver, OnSMT_BuildingMoveOver);
        this.Hear(SysMessageTypes.SMT_MoveCameraOver, CheckMovePos);
    }

    /// <param name="processType">1 if the player has left in the middle of it.</param>
    /// <param name="debugMode">It is shown whatever its conditions say.</param>
    public void BeginGuide(GuideInfo guide, int processType, bool debugMode)
    {
        if (GuideSys.FirstShow)
        {
            SetVisible(false);
        }
        if (!debugMode)
        {
            if (Progress.IsGuideOver(guide.GuideId))
            {
                CloseIfIdle();
                return;
            }
            if (_CurGuideInfo?.NextGuideId == guide.GuideId)
            {
                OverGuide(guide, close: false);
                return;
            }
            if (!Progress.ReCheckGuide(guide)) // it is announced again; where the player is now, the running one has no place either
            {
                DoNextGuide(null, close: true);
                return;
            }
            if (LastDebugMode)
            {
                Drop();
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
            return; // it is over when its time is up
        }
        MapData.GetInstance().SetDownUI(false);
        if (guide.GuideId < GuideSys.OnDemand)
        {
            Progress.CurGuideId = guide.GuideId;
        }
        if (guide.GuideType == _overAtBegin)
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        if (guide.GuideId == GlobalInfo.GuideFlag)
        {
            Log.Info("SpawnNewGuideMonsters");
            MainMapSys.GetInstance().SpawnNewGuideMonsters();
        }
        DoStep();
    }

    public void SetVisible(bool isVisible)
    {
        SkinObject.SetActive(isVisible);
        if (isVisible && GO_Point.Owner.ActiveSelf)
        {
            _UIAnimationGroupCtrl.Play(_entrance);
        }
    }

    public void SetBlocksRaycasts(bool isOn)
    {
        SetVisible(isOn);
        UIMgr.instance.SetBlocksRaycasts(isOn);
    }

    public void SetUiStop(bool isStopped)
    {
        _UiStop = isStopped;
        MapData.GetInstance().SetUiStop(isStopped);
    }

    public int GetCurType() => _CurStep?.Type ?? 0;

    public override bool OnCloseQuery()
    {
        CloseDialog();
        DoClosing = true;
        return base.OnCloseQuery();
    }

    /// <summary>Nothing that a step has blocked or stopped outlives the panel.</summary>
    public override void OnClosed()
    {
        CloseDialog();
        EndWait();
        EndBuildingMove();
        _CurGuideInfo = null;
        _CurStep = null;
        foreach (var guide in GuideInfoQueue)
        {
            guide.Posted = false; // its turn hasn't come: it is announced again
        }
        GuideInfoQueue.Clear();
        base.OnClosed();
    }

    protected override void Frame()
    {
        DelayDoDrag();
        if (IsTooLate())
        {
            Log.Info("CheckGuideTimeout>>>>>>>>>");
            SetBattleSpeed(GameSpeed.Normal);
            OverGuide(null, close: true);
            return;
        }
        FollowBattle();
        if (StopFps == 0)
        {
            FollowWindow();
            FollowTarget();
        }
    }

    private static List<GuideStepInfo> StepsOf(GuideInfo guide, int processType)
    {
        var window = Progress.GetGuideControlInfo(guide.ProcessType3Window);
        return window != null && Scene.Find(window.ControlName) != null ? guide.GuideStepInfoList3
            : processType != 0 && guide.GuideStepInfoList2.Count > 0 ? guide.GuideStepInfoList2
            : guide.GuideStepInfoList;
    }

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
        if (_CurStep is { KeyFlag: true })
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        _CurStep = _GuideStepInfoList[_StepId++];
        if (!WaitForBattle(_CurStep))
        {
            _DoStep2(_CurStep);
        }
    }

    /// <summary>The last steps of several guides share this time, until one has used it up.</summary>
    private bool IsTooLate()
    {
        if (_CurGuideInfo is not { NextGuideId: < 1 } || _StepId < _GuideStepInfoList.Count)
        {
            return false;
        }
        _GuideTimeout = _GuideTimeout == 0 ? _lastStepSeconds : Math.Max(_GuideTimeout - Time.Delta, 0);
        return _GuideTimeout == 0;
    }

    /// <param name="next">Begins in its place.</param>
    private void OverGuide(GuideInfo? next, bool close)
    {
        if (_CurGuideInfo?.GuideId == GlobalInfo.KillGuideFlag)
        {
            MainMapSys.GetInstance().KillAllQuestMonsters();
        }
        if (_CurGuideInfo is { GuideType: _overAtEnd } guide)
        {
            Progress.RequestGuideOver(guide.GuideId);
        }
        DoNextGuide(next, close);
    }

    private void DoNextGuide(GuideInfo? next, bool close)
    {
        Drop();
        if (next == null && !GuideInfoQueue.TryDequeue(out next))
        {
            if (close)
            {
                Close();
            }
            return;
        }
        BeginGuide(next, 0, false);
    }

    private void Drop()
    {
        _CurGuideInfo = null;
        EndWait();
        EndBuildingMove();
        Rest();
    }

    private void CloseIfIdle()
    {
        if (_CurGuideInfo == null)
        {
            DoNextGuide(null, close: true);
        }
    }
}

using System.Collections;
using Vantor.Controller.Loading.Data;
using Vantor.Net;
using Vantor.Tools;
using Vantor.UI.Login;
using Vantor.UI.Main;

namespace Vantor.Controller.Loading;

/// <summary>Runs the loading steps, from the launch screen to the main screen.</summary>
public sealed partial class LoadingController : Component
{
    /// <summary>The result of <see cref="SysMessageTypes.SMT_UpdateLoadOver"/> when the server has sent all login data.</summary>
    public const int LoginDataIsComplete = 2;

    /// <summary>Seconds of waiting for a server after which the player is told so.</summary>
    private const float _slowSeconds = 6;

    /// <summary>Seconds of waiting for the login data after which the connection counts as lost.</summary>
    private const float _loginDataTimeout = 120;

    private readonly List<LoadingInfo> LoadingList = [];

    /// <summary>The tasks of the current step, which run at the same time.</summary>
    private readonly List<Routine> _tasks = [];

    // Each step has a weight. The progress is the sum of the finished steps' weights. In names, "Rat" stands for both.

    /// <summary>Sum of the weights of all steps.</summary>
    private int _RatCount;

    /// <summary>Sum of the weights of the finished steps.</summary>
    private int _ProgressRat;

    /// <summary>The progress that was last reported, as a sum of weights; -1 for none yet.</summary>
    private int _CurRat;

    private string _message = "";

    /// <summary>When the present wait for a server began, in seconds of <see cref="Time.RealNow"/>.</summary>
    private double _waitBegin;

    /// <summary>Index of the current step.</summary>
    private int LoadingListId;

    /// <summary>State of the login data: <see cref="LoginDataIsComplete"/> when the server has sent all of it; otherwise 0.</summary>
    private int _LoadFlag;
    private LoadingStatus2 _CurLoadingStatus;
    private LoadingInfo? _CurLoadingInfo;
    private LoginLoader? _LoginLoader;

    /// <summary>Restarts loading from the first step.</summary>
    public void Reload()
    {
        EndStep();
        _LoginLoader = UIMgr.instance.OpenPanel<LoginLoader>();
        _CurRat = -1;
        _ProgressRat = 0;
        LoadingListId = 0;
        _LoadFlag = 0;
        BeginLoad();
    }

    protected override void Started()
    {
        InitLoading();
        this.HearResult(SysMessageTypes.SMT_UpdateLoadOver, On_SMT_UpdateLoadOver);
        Reload();
    }

    protected override void Frame()
    {
        if (_CurLoadingInfo == null)
        {
            return;
        }
        if (UIMgr.instance.IsPlayerAsked && BuildSettings.Get("Refusal") == "") // a refusal may have been caused by the downloaded assets
        {
            StartMark.Remove(); // if the player quits now, the assets aren't the reason
        }
        _CurLoadingStatus = _CurLoadingInfo.aLoading.GetLoadingStatus();
        if (_CurLoadingStatus == LoadingStatus2.Loading_Break)
        {
            DoLoadTask(); // the step asks for its next tasks
        }
        else if (_CurLoadingStatus == LoadingStatus2.Loading_Over)
        {
            _ProgressRat += _CurLoadingInfo.Rat;
            Post_UpdateLoaderProgress_Msg(_ProgressRat, text: null);
            EndStep();
            LoadingListId++;
            BeginLoad();
        }
        PostProgress();
    }

    protected override void Deactivated() => Log.Info("LoadingController Disable");

    protected override void Destroyed()
    {
        EndStep();
        Log.Info("LoadingController Destroy");
    }

    private void InitLoading()
    {
        GameStringMgr.GetInstance(); // determines the language in which the steps show texts
        AddLoadingTask(new Loading_ServerConfig(), 5);
        AddLoadingTask(new Loading_GetUserId(), 5);
        AddLoadingTask(new Loading_Update(), 5);
        AddLoadingTask(new Loading_HotFix(), 5);
        AddLoadingTask(new Loading_GameData(), 5);
        AddLoadingTask(new Loading_WorldMapData(), 0); // takes too little time to count as progress
        AddLoadingTask(new Loading_ConServer(), 20);
    }

    /// <summary>Adds a step to the list. Its tasks are started when the step begins.</summary>
    private void AddLoadingTask(ILoadingStatus step, int weight)
    {
        LoadingList.Add(new(step, weight));
        _RatCount += weight;
    }

    private void BeginLoad()
    {
        if (LoadingListId < LoadingList.Count)
        {
            _CurLoadingStatus = LoadingStatus2.Loading_Begin;
            _CurLoadingInfo = LoadingList[LoadingListId];
            DoLoadTask();
            return;
        }
        _tasks.Add(StartRoutine(WatchLoginData())); // stopped if loading restarts
        SysMgr.GetInstance().SetLoadStatus(1); // the last step has finished
        CloseLoadUI();
    }

    /// <summary>
    /// Tells the player that the server is slow, and finally gives up the connection, unless the loading screen closes in time. A server that can't load
    /// the player may still answer heartbeats.
    /// </summary>
    private static IEnumerator WatchLoginData()
    {
        yield return Wait.Seconds(_slowSeconds);
        Post(SysMessageTypes.SMT_UpdateLoadingProgress, 0, new SM_UpdateLoadingProgress(LoadingStatus.ConServer, PProgressRat: 100, Text(SharedTexts.ServerIsSlow)));
        yield return Wait.Seconds(_loginDataTimeout - _slowSeconds);
        NetManager.GetInstance().GiveUp();
    }

    private void DoLoadTask()
    {
        _tasks.Clear();
        for (var i = _CurLoadingInfo!.aLoading.GetLoadTaskCount(); i > 0; i--)
        {
            _tasks.Add(StartRoutine(_CurLoadingInfo.aLoading.DoLoad()));
        }
    }

    private void EndStep()
    {
        foreach (var task in _tasks)
        {
            task.Stop();
        }
        _tasks.Clear();
        _CurLoadingInfo?.aLoading.StopLoad();
        _CurLoadingInfo = null;
    }

    private void PostProgress()
    {
        if (_CurLoadingInfo == null)
        {
            return;
        }
        var progress = GetProgressRat(_CurLoadingInfo);
        var message = GetMessage(_CurLoadingInfo.aLoading, hasProgressed: progress != _CurRat);
        if (progress != _CurRat || message != _message)
        {
            (_CurRat, _message) = (progress, message);
            Post_UpdateLoaderProgress_Msg(progress, message);
        }
    }

    private int GetProgressRat(LoadingInfo step) => _ProgressRat + (step.aLoading.GetLoadingRat() * step.Rat / 100);

    private string GetMessage(ILoadingStatus step, bool hasProgressed)
    {
        if (hasProgressed || UIMgr.instance.IsPlayerAsked || !step.AsksServer || _CurLoadingStatus is not (LoadingStatus2.Loading_Working or LoadingStatus2.Loading_Retry))
        {
            _waitBegin = Time.RealNow;
        }
        return Time.RealNow - _waitBegin > _slowSeconds ? Text(SharedTexts.ServerIsSlow) : step.GetStatusMessage(_CurLoadingStatus);
    }

    private void Post_UpdateLoaderProgress_Msg(int progress, string? text)
    {
        var message = new SM_UpdateLoadingProgress(_CurLoadingInfo!.aLoading.GetStatus(), progress * 100 / _RatCount, text);
        Post(SysMessageTypes.SMT_UpdateLoadingProgress, 0, message);
    }

    private void On_SMT_UpdateLoadOver(int result)
    {
        if (result == LoginDataIsComplete)
        {
            _LoadFlag |= LoginDataIsComplete;
            CloseLoadUI();
        }
    }

    /// <summary>Opens the main screen in place of the loading screen, if all steps have finished and all login data are there.</summary>
    private void CloseLoadUI()
    {
        Log.Info($"CloseLoadUI {_LoadFlag},{_ProgressRat},{_RatCount}");
        var isComplete = _LoadFlag == LoginDataIsComplete && _ProgressRat >= _RatCount;
        if (!isComplete || _LoginLoader == null)
        {
            return;
        }
        ResourcesManager.Instance.UnloadUI(_LoginLoader.GetSkinAssetInfo());
        UIMgr.instance.OpenPanel<MainUI>();
        _LoginLoader.Close();
        _LoginLoader = null;
        SysMgr.GetInstance().SetLoadStatus(2); // the loading screen has closed
        Post(SysMessageTypes.SMT_LoadGame);
        PlateformInterface.GetInstance().GetLogEventMgr().LogSystemInfo();
        DoPreload();
    }

    private void DoPreload()
    {
        if (GetComponent<Loading_PreResource>() == null)
        {
            AddComponent<Loading_PreResource>();
        }
    }
}

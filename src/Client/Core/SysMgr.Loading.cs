using System.Diagnostics.CodeAnalysis;
using Vantor.Controller.Loading;
using Vantor.Controller.Sound;
using Vantor.Game.Building;
using Vantor.Game.Map;
using Vantor.Net;
using Vantor.Net.Base;
using Vantor.Render;
using Vantor.SDK;
using Vantor.UI.Account;
using Vantor.UI.Login;
using Vantor.UI.Main;
using Vantor.UI.Main.Guild;
using Vantor.UI.Mall;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.Sys;

/// <summary>Into the game and out of it: loading, the lost connection, the back key.</summary>
public sealed partial class SysMgr
{
    private const int _loadingIsOver = 402;

    /// <summary>Screens that are asked to close, because there is more to end than the screen.</summary>
    private static readonly (string Path, SysMessageTypes Question)[] _closeThemselves =
    [
        ("InfoCanvas/RealTimeMatchingPanel(Clone)", SysMessageTypes.SMT_ConfirmCloseMatchPanel),
        ("PanelCanvas/ArenaMatchPanel(Clone)", SysMessageTypes.SMT_ConfirmCloseMatchPanel),
    ];

    private LoadingController? _LoadingMgr;

    /// <summary>How often the player has begun anew after having played.</summary>
    public int Loading_Count { get; private set; }

    /// <summary>Called by loading: 1 when its last step has ended, 2 when its screen has closed.</summary>
    public void SetLoadStatus(int LoadStatus)
    {
        if (LoadStatus == 1)
        {
            EndLoading(CurStatus == GameStatus.Loaded);
            CurStatus = GameStatus.Playing;
            Listen(true);
            if (Log4cs.IsWanted)
            {
                Owner.GetOrAddComponent<Log4cs>().Init(PlayerSys.OwnId);
            }
            QualitySettingMgr.singleton.Init();
        }
        else if (LoadStatus == 2)
        {
            EndLoading(CurStatus == GameStatus.Playing);
            if (CurStatus != GameStatus.Playing)
            {
                CurStatus = GameStatus.Loaded;
            }
            Post(SysMessageTypes.SMT_PLATE_SignAgrement);
            GC.Collect();
            SoundController.singleton.PlaySound(_loadingIsOver, null);
        }
    }

    /// <summary>Leaves the game as it is and loads from the first step on.</summary>
    public void Reload(bool ForceReload)
    {
        CurStatus = GameStatus.Reload;
        Log.Info("<Reload>");
        Listen(false);
        var isLoading = _LoadingMgr != null;
        Log.Info(isLoading ? "<Reload>2" : "<Reload>1");
        Loading_Count += isLoading ? 0 : 1;
        ResourcesManager.Instance.ClearTask();
        SceneController.singleton.CloseAll();
        SysTimer.GetInstance().Clear();
        UIMgr.instance.CloseAll(true, isLoading ? typeof(LoginLoader).FullName! : "", CloseGuide: !isLoading);
        LayoutManagerSceneController.GetInstance().CloseScene();
        SelfSceneController.GetInstance().CloseScene(true);
        NetManager.GetInstance().Close(); // only now: panels may have had something to say as they closed
        ClearAll();
        DoLoad();
        if (isLoading)
        {
            _LoadingMgr.Reload();
        }
    }

    private static void AskToQuit() => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(56), OnBackConfirm);

    private static void OnBackConfirm(ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (answer == ConfirmPanelResult.OK)
        {
            Log.Info("OnBackConfirm..2");
            App.Quit();
        }
    }

    [MemberNotNull(nameof(_LoadingMgr))]
    private void DoLoad()
    {
        if (_LoadingMgr == null)
        {
            _LoadingMgr = AddComponent<LoadingController>();
        }
        CurStatus = GameStatus.Loading;
    }

    private void EndLoading(bool isOver)
    {
        if (isOver)
        {
            Destroy(_LoadingMgr);
            _LoadingMgr = null;
        }
    }

    /// <summary>While the game is being played. Loading looks after its connection itself.</summary>
    private void Listen(bool isPlaying)
    {
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback -= SysMgr_OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback -= SysMgr_OnGameServerConnectedCallback;
        if (isPlaying)
        {
            _awakeAt = SystemClockHelper.ElapsedRealtime; // loading was no sleep
            net.OnClientSocketErrorCallback += SysMgr_OnClientSocketErrorCallback;
            net.OnGameServerConnectedCallback += SysMgr_OnGameServerConnectedCallback;
        }
    }

    private void SysMgr_OnClientSocketErrorCallback(ClientSocketErrorCode ErrorCode)
    {
        if (CurStatus != GameStatus.Playing)
        {
            Log.Info("断开重连");
            Reload(false);
            return;
        }
        Log.Warning($"SysMgr_OnClientSocketErrorCallback {ErrorCode}");
        UIMgr.instance.CloseAll(false, typeof(LoginLoader).FullName!, true);
        CurStatus = GameStatus.Reload;
    }

    /// <summary>
    /// Without a connection nothing else is left to do: the question comes back until it is answered, also after another one
    /// has taken its place.
    /// </summary>
    private void AskToReconnect()
    {
        if (UIMgr.instance.PanelOpened<ConfirmPanel>() || UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(92615), OnReLoadConfirm);
        UIMgr.instance.OpenPanel<ConfirmPanel>().MustBeAnswered = true;
    }

    private void OnReLoadConfirm(ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (answer == ConfirmPanelResult.OK)
        {
            Log.Info("OnReLoadConfirm");
            Reload(false);
        }
        else if (answer == ConfirmPanelResult.CANCEL)
        {
            Log.Info("OnReLoadConfirm..2");
            App.Quit();
        }
    }

    /// <summary>
    /// The back key closes what lies on top; with nothing left to close, the player may want to leave. On the way to another view it does
    /// nothing.
    /// </summary>
    private void GoBack()
    {
        if (CurStatus == GameStatus.Playing && (CloudMask.IsClosed() || CameraMove.GetInstance().IsOnWay))
        {
            return;
        }
        if (CurStatus != GameStatus.Playing || !CloseUppermost())
        {
            AskToQuit();
        }
    }

    private static bool CloseUppermost()
    {
        if (AccountUpgradeTip.Skip())
        {
            return true;
        }
        var canvas = UIMgr.instance.GetBaseCanvas().Transform;
        foreach (var (path, question) in _closeThemselves)
        {
            var screen = canvas.Find(path);
            if (screen != null && screen.Owner.ActiveInHierarchy)
            {
                Post(question, 0, null);
                return true;
            }
        }
        if (UIMgr.instance.PanelOpened<MallPanel>())
        {
            Post(SysMessageTypes.SMT_Mall_ClosePanel);
            return true;
        }
        return UIMgr.instance.CloseFirstPanel() || PutDownBuilding() || MapCorner.CloseMenu() || GuildBuildingMain.Leave() || MainUI.OnBtnBackClick();
    }

    private static bool PutDownBuilding()
    {
        var hand = BuildingMove.GetInstance();
        if (SceneController.CurView != E_ViewStatus.HOME || !(hand.GetIsMove() || hand.GetselectGo() != null))
        {
            return false;
        }
        SelfSceneController.GetInstance().DownMoveBuilding();
        hand.Forget();
        Post(SysMessageTypes.SMT_CloseBuildingButton);
        return true;
    }
}

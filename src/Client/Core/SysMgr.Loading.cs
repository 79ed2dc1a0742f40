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
using Vantor.UI.MonsterSiege;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.Sys;

/// <content>Entering and leaving the game: loading, the lost connection, and the back key.</content>
public sealed partial class SysMgr
{
    private const int _loadingOverSound = 402;
    private const int _reconnectText = 92615;

    /// <summary>The screens that show the search for an opponent. A message asks them to close, because they have to end the search first.</summary>
    private static readonly (string Path, UILayer Layer, SysMessageTypes CloseRequest)[] _searchScreens =
    [
        ("InfoCanvas/RealTimeMatchingPanel(Clone)", UILayer.Info, SysMessageTypes.SMT_ConfirmCloseMatchPanel),
        ("PanelCanvas/ArenaMatchPanel(Clone)", UILayer.Panel, SysMessageTypes.SMT_ConfirmCloseMatchPanel),
    ];

    private LoadingController? _LoadingMgr;

    /// <summary>Number of reloads since the program started, not counting reloads during loading.</summary>
    public int Loading_Count { get; private set; }

    /// <summary>Called with 1 when the last step has finished, and with 2 when the loading screen has closed.</summary>
    public void SetLoadStatus(int LoadStatus)
    {
        const int lastStepFinished = 1;
        const int screenClosed = 2;
        if (LoadStatus == lastStepFinished)
        {
            var isScreenClosed = CurStatus == GameStatus.Loaded;
            if (isScreenClosed)
            {
                RemoveLoadingController();
            }
            CurStatus = GameStatus.Playing;
            ListenToConnection(isPlaying: true);
            if (Log4cs.IsWanted)
            {
                Owner.GetOrAddComponent<Log4cs>().Init(PlayerSys.OwnId); // sends warnings and errors to a log server
            }
            QualitySettingMgr.singleton.Init();
        }
        else if (LoadStatus == screenClosed)
        {
            var isLastStepFinished = CurStatus == GameStatus.Playing;
            if (isLastStepFinished)
            {
                RemoveLoadingController();
            }
            else
            {
                CurStatus = GameStatus.Loaded; // lets the code above remove the loading controller when the last step has finished
            }
            Post(SysMessageTypes.SMT_PLATE_SignAgrement);
            GC.Collect();
            SoundController.singleton.PlaySound(_loadingOverSound, source: null);
        }
    }

    /// <summary>Leaves the game and loads again from the first step.</summary>
    /// <param name="ForceReload">Not used.</param>
    public void Reload(bool ForceReload)
    {
        CurStatus = GameStatus.Reload;
        Log.Info("<Reload>");
        ListenToConnection(isPlaying: false);
        var isLoading = _LoadingMgr != null;
        Log.Info(isLoading ? "<Reload>2" : "<Reload>1");
        Loading_Count += isLoading ? 0 : 1;
        ResourcesManager.Instance.ClearTask();
        SceneController.singleton.CloseAll(); // also opens the clouds that cover the screen between two views
        CloudMask.SetBehindPanels(false);
        SysTimer.GetInstance().Clear();
        UIMgr.instance.CloseAll(CloseMainUI: true, withOutPanel: isLoading ? typeof(LoginLoader).FullName! : "", CloseGuide: !isLoading);
        LayoutManagerSceneController.GetInstance().CloseScene();
        SelfSceneController.GetInstance().CloseScene(closeGame: true);
        NetManager.GetInstance().Close(); // after the panels, which can still send messages while they close
        ClearAll();
        DoLoad();
        if (isLoading)
        {
            _LoadingMgr.Reload();
        }
    }

    private static void AskToQuit() => MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(SharedTexts.LeaveGame), OnBackConfirm);

    private static void OnBackConfirm(ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (answer == ConfirmPanelResult.OK)
        {
            Log.Info("OnBackConfirm..2"); // the player has pressed the back key; other ways to quit log other numbers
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

    private void RemoveLoadingController()
    {
        Destroy(_LoadingMgr);
        _LoadingMgr = null;
    }

    /// <summary>Adds or removes the connection handlers that are used while playing. Loading has its own.</summary>
    private void ListenToConnection(bool isPlaying)
    {
        var net = NetManager.GetInstance();
        net.OnClientSocketErrorCallback -= SysMgr_OnClientSocketErrorCallback;
        net.OnGameServerConnectedCallback -= SysMgr_OnGameServerConnectedCallback;
        if (isPlaying)
        {
            _lastSleepCheck = SystemClockHelper.ElapsedRealtime; // otherwise the device would seem to have slept while the game was loading
            net.OnClientSocketErrorCallback += SysMgr_OnClientSocketErrorCallback;
            net.OnGameServerConnectedCallback += SysMgr_OnGameServerConnectedCallback;
        }
    }

    private void SysMgr_OnClientSocketErrorCallback(ClientSocketErrorCode ErrorCode)
    {
        if (CurStatus != GameStatus.Playing)
        {
            Log.Info("断开重连"); // "Connects again."
            Reload(ForceReload: false);
            return;
        }
        Log.Warning($"SysMgr_OnClientSocketErrorCallback {ErrorCode}");
        UIMgr.instance.CloseAll(CloseMainUI: false, withOutPanel: typeof(LoginLoader).FullName!, CloseGuide: true);
        CloudMask.SetBehindPanels(true); // closed clouds would hide the question of AskToReconnect
        CurStatus = GameStatus.Reload; // from now on, each frame calls AskToReconnect
    }

    /// <summary>
    /// Asks the player whether to reconnect. Called every frame until the player has answered, because another dialog can replace the question.
    /// </summary>
    private void AskToReconnect()
    {
        if (UIMgr.instance.PanelOpened<ConfirmPanel>() || UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            return;
        }
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(_reconnectText), OnReLoadConfirm);
        UIMgr.instance.OpenPanel<ConfirmPanel>().MustBeAnswered = true;
    }

    private void OnReLoadConfirm(ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (answer == ConfirmPanelResult.OK)
        {
            Log.Info("OnReLoadConfirm");
            Reload(ForceReload: false);
        }
        else if (answer == ConfirmPanelResult.CANCEL)
        {
            Log.Info("OnReLoadConfirm..2");
            App.Quit();
        }
    }

    /// <summary>Handles the back key: closes what is on top. While loading, or if nothing is left to close, asks whether to quit.</summary>
    private void GoBack()
    {
        var isPlaying = CurStatus == GameStatus.Playing && _LoadingMgr == null; // the server can still be sending the login data
        if (isPlaying && (CloudMask.IsClosed() || CameraMove.GetInstance().IsChangingScene))
        {
            return;
        }
        if (!isPlaying || !CloseUppermost())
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
        foreach (var (path, layer, closeRequest) in _searchScreens)
        {
            var screen = canvas.Find(path);
            if (screen != null && screen.Owner.ActiveInHierarchy)
            {
                if (!UIMgr.instance.CloseFirstPanelAbove(layer) && !PopUpMenu.CloseAll(screen.Owner))
                {
                    Post(closeRequest);
                }
                return true;
            }
        }
        if (UIMgr.instance.PanelOpened<MallPanel>())
        {
            Post(SysMessageTypes.SMT_Mall_ClosePanel);
            return true;
        }
        return UIMgr.instance.CloseFirstPanel() || PutDownBuilding() || MapCorner.CloseMenu() || GuildBuildingMain.GoBack() || MainUI.OnBtnBackClick() || CloseSiegeNotice();
    }

    /// <summary>Closes the notice of a siege. Returns false if it isn't open. CloseFirstPanel skips this notice, because it lets clicks pass.</summary>
    private static bool CloseSiegeNotice()
    {
        var isOpen = UIMgr.instance.PanelOpened<MonsterSiegeTips>();
        UIMgr.instance.ClosePanel<MonsterSiegeTips>();
        return isOpen;
    }

    private static bool PutDownBuilding()
    {
        var hand = BuildingMove.GetInstance();
        if (SceneController.CurView != E_ViewStatus.HOME || !(hand.GetIsMove() || hand.GetselectGo() != null))
        {
            return false;
        }
        SelfSceneController.GetInstance().DownMoveBuilding();
        hand.Deselect();
        Post(SysMessageTypes.SMT_CloseBuildingButton);
        return true;
    }
}

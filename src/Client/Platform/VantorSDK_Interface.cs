using GameUtils;
using Vantor.SDK;
using Vantor.UI.Account;
using Vantor.UI.Login;

namespace Vantor.Sys;

/// <summary>
/// A platform with the publisher's account service. <see cref="VantorSDKHelper"/> does the work; this class reports the results to the game.
/// </summary>
public sealed partial class VantorSDK_Interface : IPlateform, IVantorSDKHelp_Callback
{
    /// <summary>The connection to the account SDK; null until <see cref="VantorSDKHost"/> has started.</summary>
    private VantorSDKHelper? _VantorSDKHelper;
    private bool _IsBanned;

    /// <summary>Whether a developer has chosen to log in with a user id and without an account.</summary>
    private bool _asksForUserId;

    public VantorSDK_Interface()
    {
        _analytics = new(GetAppConfig);
        ProcessWide.AddReset(Shared.Reset); // removes the account SDK's singletons
    }

    private static PlayerSys Player => PlayerSys.GetInstance();

    public void InitVantorSDK()
    {
        SdkScreens.Clear();
        (_IsBanned, _Vantor_AppConfigInfo, _MaintainInfo) = (false, null, null);
        if (_VantorSDKHelper != null)
        {
            Log.Info("InitVantorSDK: the previous SDK is shut down");
            _VantorSDKHelper.Uninitialize();
            _VantorSDKHelper = null;
        }
        VantorSDKMain.Init(() =>
        {
            Log.Info("InitVantorSDK: the SDK's host has started");
            _VantorSDKHelper?.Uninitialize(); // not null if the SDK was started twice before its host was ready
            _VantorSDKHelper = new VantorSDKHelper(this);
            _VantorSDKHelper.Initialize();
        });
    }

    public void Uninitialize()
    {
        if (_VantorSDKHelper != null) // null if the game is closed early
        {
            _VantorSDKHelper.Uninitialize();
            EventHub.SharedInstance.Finish();
            VantorSession.Flush();
        }
    }

    public void AutoLogin()
    {
        if (_asksForUserId)
        {
            UIMgr.instance.OpenPanel<LoginInputer>();
            return;
        }
        Log.Info("AutoLogin");
        _VantorSDKHelper?.QuickLogin();
    }

    /// <summary>Restarts the game with the login panel for platforms without accounts. For developers.</summary>
    internal static void LoginByUserId()
    {
        ((VantorSDK_Interface)PlateformInterface.GetInstance().GetPlateformInterface())._asksForUserId = true;
        Player.SetUserId(0, AssessKey: "");
        SysMgr.GetInstance().Reload(ForceReload: true);
    }

    void IVantorSDKHelp_Callback.LoginCallback()
    {
        var session = _VantorSDKHelper!.Session;
        if (!ulong.TryParse(session?.VantorID, out var account) || account == 0) // the login has succeeded, but without an account
        {
            Log.Info("LoginCallback: the session has no account");
            Post(SysMessageTypes.SMT_LOADING_GETUSERID_ERROR);
            ShowLoginFailure(code: null);
            return;
        }
        Player.SetUserId(account, session.AccessKey); // Loading_GetUserId waits for this id, and then the next loading step begins
        Player.SessionKey = session.AccessKey;
    }

    void IVantorSDKHelp_Callback.OnLoginFailed(string code)
    {
        Log.Info($"OnLoginFailed {code}");
        ShowLoginFailure(code);
    }

    void IVantorSDKHelp_Callback.OnSessionExpired()
    {
        Log.Info("OnSessionExpired");
        ReloginPanel.Open();
    }

    void IVantorSDKHelp_Callback.OnBanned()
    {
        const int helpDeskText = 92010;
        const int closeText = 39;
        Log.Info("OnBanned");
        _IsBanned = true;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(SharedTexts.AccountIsBlocked), (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                ShowParley(); // opens the help desk
            }
            if (Player.GetUserId() == 0)
            {
                ReloginPanel.Open(); // the player may have another account
            }
        }, buttonOKTxtId: helpDeskText, buttonCancelTxtId: closeText);
    }

    /// <summary>Tells the player that the login has failed, and then opens the relogin panel. Banned players have already been told.</summary>
    private void ShowLoginFailure(string? code)
    {
        if (!_IsBanned && !UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            ReloginPanel.ShowFailure(code, ReloginPanel.Open);
        }
    }
}

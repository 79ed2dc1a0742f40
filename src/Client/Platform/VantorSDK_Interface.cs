using Vantor.SDK;
using Vantor.UI.Account;
using Vantor.UI.Login;
using GameUtils;

namespace Vantor.Sys;

/// <summary>
/// A platform with the maker's account service: the player is in without being asked. <see cref="VantorSDKHelper"/> does the work;
/// here the game hears how it went, on the bus and in dialogs.
/// </summary>
public sealed partial class VantorSDK_Interface : IPlateform, IVantorSDKHelp_Callback
{
    /// <summary>Null until the account SDK has its place in the scene.</summary>
    private VantorSDKHelper? _VantorSDKHelper;
    private bool _IsBanned;
    private bool _asksForNumber;

    public VantorSDK_Interface()
    {
        _analytics = new(GetAppConfig);
        ProcessWide.OnForget(Shared.Forget);
    }

    private static PlayerSys Player => PlayerSys.GetInstance();

    public void InitVantorSDK()
    {
        SdkScreens.Clear();
        (_IsBanned, _Vantor_AppConfigInfo, _MaintainInfo) = (false, null, null);
        if (_VantorSDKHelper != null)
        {
            Log.Info("InitVantorSDK: the earlier one ends");
            _VantorSDKHelper.Uninitialize();
            _VantorSDKHelper = null;
        }
        VantorSDKMain.Init(() =>
        {
            Log.Info("InitVantorSDK: the SDK has its place");
            _VantorSDKHelper?.Uninitialize(); // it was asked for twice before the first frame
            _VantorSDKHelper = new VantorSDKHelper(this);
            _VantorSDKHelper.Initialize();
        });
    }

    public void Uninitialize()
    {
        if (_VantorSDKHelper != null) // a game can be closed before it has come that far
        {
            _VantorSDKHelper.Uninitialize();
            EventHub.SharedInstance.Finish();
            VantorSession.Flush();
        }
    }

    public void AutoLogin()
    {
        if (_asksForNumber)
        {
            UIMgr.instance.OpenPanel<LoginInputer>();
            return;
        }
        Log.Info("AutoLogin");
        _VantorSDKHelper?.QuickLogin();
    }

    /// <summary>For developers: from now on the game asks who plays, as where there are no accounts.</summary>
    internal static void LoginByNumber()
    {
        ((VantorSDK_Interface)PlateformInterface.GetInstance().GetPlateformInterface())._asksForNumber = true;
        Player.SetUserId(0, "");
        SysMgr.GetInstance().Reload(true);
    }

    void IVantorSDKHelp_Callback.LoginCallback()
    {
        var session = _VantorSDKHelper!.Session;
        if (!ulong.TryParse(session?.VantorID, out var account) || account == 0) // he is in, but as nobody
        {
            Log.Info("LoginCallback: the session has no account");
            Post(SysMessageTypes.SMT_LOADING_GETUSERID_ERROR);
            TellLoginFailure(null);
            return;
        }
        Player.SetUserId(account, session.AccessKey);
        Player.SessionKey = session.AccessKey;
    }

    void IVantorSDKHelp_Callback.OnLoginFailed(string code)
    {
        Log.Info($"OnLoginFailed {code}");
        TellLoginFailure(code);
    }

    void IVantorSDKHelp_Callback.OnSessionExpired()
    {
        Log.Info("OnSessionExpired");
        ReloginPanel.Open();
    }

    void IVantorSDKHelp_Callback.OnBanned()
    {
        const int banned = 92616;
        const int helpDesk = 92010;
        const int close = 39;
        Log.Info("OnBanned");
        _IsBanned = true;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(banned), (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                ShowParley();
            }
            if (Player.GetUserId() == 0)
            {
                ReloginPanel.Open(); // he may have another account
            }
        }, buttonOKTxtId: helpDesk, buttonCancelTxtId: close);
    }

    /// <summary>Once he has read it, the player signs in again. Who is banned knows already.</summary>
    private void TellLoginFailure(string? code)
    {
        if (!_IsBanned && !UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            ReloginPanel.TellFailure(code, ReloginPanel.Open);
        }
    }
}

using GameUtils;
using Vantor.SDK;
using Vantor.Tools;
using Vantor.UI.Account;
using Vantor.UI.Login;

namespace Vantor.Sys;

/// <summary>A platform with the maker's account service: the player is in without being asked.</summary>
public sealed partial class VantorSDK_Interface : IPlateform
{
    private Keelson? _Keelson;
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
        _Keelson?.Uninitialize(VersionManager.UserGameId);
        SdkScreens.Clear();
        (_IsBanned, _Vantor_AppConfigInfo, _MaintainInfo) = (false, null, null);
        _Keelson = new Keelson(new ConfigurationProvider());
        _Keelson.SessionInvalidated += static (_, _, _, _) => ReloginPanel.Open();
        _Keelson.Banned += (_, _) => OnBanned();
        _Keelson.AdvertisingListener = new LoginStatistics();
        _Keelson.GetPreparedAccountManagementGuideline().SupportedLoginTypes = [VantorLoginType.Guest, VantorLoginType.Facebook, VantorLoginType.VantorAccount];
        LoadAppConfig(async name => await _Keelson.Initialize(name));
    }

    /// <summary>Who plays next begins with this session.</summary>
    public void Uninitialize()
    {
        if (_Keelson != null) // a game can be closed before it has come that far
        {
            _Keelson.Uninitialize("");
            _Keelson = null;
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
        SignIn().Forget();
    }

    /// <summary>For developers: from now on the game asks who plays, as where there are no accounts.</summary>
    internal static void LoginByNumber()
    {
        ((VantorSDK_Interface)PlateformInterface.GetInstance().GetPlateformInterface())._asksForNumber = true;
        Player.SetUserId(0, "");
        SysMgr.GetInstance().Reload(true);
    }

    /// <summary>A key that couldn't be checked now is likely to be good. If it isn't, the login server says so.</summary>
    private async Task SignIn()
    {
        var keelson = _Keelson!;
        var (error, session) = await keelson.QuickLogin();
        if (keelson != _Keelson)
        {
            return; // loading has begun anew, and asks for itself
        }
        if (error.Code != VantorLogin.Expired && ulong.TryParse(session?.VantorID, out var account) && account != 0)
        {
            Player.SetUserId(account, session.AccessKey);
            Player.SessionKey = session.AccessKey;
            keelson.Startup();
            return;
        }
        if (error.IsNone) // he is in, but as nobody
        {
            Post(SysMessageTypes.SMT_LOADING_GETUSERID_ERROR);
        }
        if (!_IsBanned && !UIMgr.instance.PanelOpened<ReloginPanel>())
        {
            ReloginPanel.TellFailure(error.GetReadableUniqueCode(), ReloginPanel.Open);
        }
    }

    private void OnBanned()
    {
        const int banned = 92616;
        const int helpDesk = 92010;
        const int close = 39;
        _IsBanned = true;
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(banned), (answer, _, _) =>
        {
            if (answer == ConfirmPanel.ConfirmPanelResult.OK)
            {
                ((IPlateform)this).ShowParley();
            }
            if (Player.GetUserId() == 0)
            {
                ReloginPanel.Open(); // he may have another account
            }
        }, buttonOKTxtId: helpDesk, buttonCancelTxtId: close);
    }
}

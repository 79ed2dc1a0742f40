using Vantor.Tools;
using Vantor.UI.Login;

namespace Vantor.Sys;

/// <summary>A platform without an account service: players enter a user id. There is no app configuration.</summary>
public sealed class Win_Interface : IPlateform
{
    /// <summary>Lets loading continue without an app configuration. If the game can't be played, shows the reason and quits instead.</summary>
    public void InitVantorSDK()
    {
        const int cannotStartText = 698005;
        if (int.TryParse(BuildSettings.Get("Refusal"), out var reasonTextId))
        {
            if (reasonTextId != cannotStartText) // the servers may be unable to start because of a downloaded table
            {
                StartMark.Remove();
            }
            MessagePanelMgr.GetInstance().ShowNotice(reasonTextId, App.Quit);
            return;
        }
        ReloadAppConfig();
    }

    public void AutoLogin() => UIMgr.instance.OpenPanel<LoginInputer>();

    /// <summary>Remembers the player as the first choice of the login panel.</summary>
    public void SetUserId(string UserId)
    {
        var cache = new CacheMgr();
        if (UserId != "0" && cache.GetCacheList(LoginInputer.UserIds) is var known && known.FirstOrDefault() != UserId)
        {
            cache.SaveCacheList(LoginInputer.UserIds, [UserId, .. known.Where(user => user != UserId)]);
        }
    }

    public long GetServerTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public Vantor_AppConfigInfo? GetAppConfig() => null;

    public MaintainInfo? GetMaintainInfo() => null;

    public void ReloadAppConfig()
    {
        const int configMissing = 1;
        ResetLonginIp();
        Post(SysMessageTypes.SMT_LOADING_APPConfig, configMissing);
    }

    public void ResetLonginIp() => SetDefaultIP();

    /// <summary>Sets the login server from the build settings.</summary>
    internal static void SetDefaultIP()
    {
        const int defaultPort = 5007;
        var player = PlayerSys.GetInstance();
        var isTest = VersionManager.TestIP != "";
        player.EditorServerIP = isTest ? VersionManager.TestIP : VersionManager.DefaultIP;
        var setting = isTest ? VersionManager.TestPort : VersionManager.DefaultPort; // "0" if settings.json has an invalid port
        player.Port = int.TryParse(setting, out var port) && port != 0 ? port : defaultPort;
    }

    // The ways to sign in again. Only the first one succeeds, because this platform has no accounts.
    public void CheckCandidateByGuest() => PostReloginResult(0);

    public void CheckCandidateByVantorAccount() => PostReloginResult(1);

    public void CheckCandidateByFacebookAccount() => PostReloginResult(2);

    /// <param name="result">0 for success, any other value for a failure.</param>
    private static void PostReloginResult(int result) => Post(SysMessageTypes.SMT_PLATE_Relogin_Callback, result);
}

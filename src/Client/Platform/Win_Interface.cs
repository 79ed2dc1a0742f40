using System.Globalization;
using System.Security.Cryptography;
using Vantor.Sys.Player;
using Vantor.Sys.SysMessage;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>A platform without an account service: there is one guest account for each installation, and no app configuration.</summary>
public sealed class Win_Interface : IPlateform
{
    private const string _guestKey = "GuestAccount";
    private const string _accessKeyKey = "GuestAccessKey";

    public void InitVantorSDK() => ReloadAppConfig();

    public void Uninitialize()
    {
    }

    public void AutoLogin()
    {
        var stored = UserDataManager.GetInstance();
        var accessKey = stored.GetGlobleString(_accessKeyKey, "");
        if (accessKey == "")
        {
            accessKey = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
            stored.SetGlobleString(_accessKeyKey, accessKey);
            stored.SetGlobleString(_guestKey, RandomNumberGenerator.GetInt32(100_000, int.MaxValue).ToString(CultureInfo.InvariantCulture));
        }
        var player = PlayerSys.GetInstance();
        player.SessionKey = accessKey;
        player.SetUserId(ulong.Parse(stored.GetGlobleString(_guestKey, "0"), CultureInfo.InvariantCulture), accessKey);
    }

    public long GetServerTime() => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    public Vantor_AppConfigInfo? GetAppConfig() => null;

    public MaintainInfo? GetMaintainInfo() => null;

    public void ReloadAppConfig()
    {
        const int noConfiguration = 1;
        ResetLonginIp();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LOADING_APPConfig, noConfiguration, null);
    }

    public void ResetLonginIp()
    {
        const int usualPort = 5007;
        var player = PlayerSys.GetInstance();
        var isTest = VersionManager.TestIP != "";
        player.EditorServerIP = isTest ? VersionManager.TestIP : VersionManager.DefaultIP;
        player.Port = int.TryParse(isTest ? VersionManager.TestPort : VersionManager.DefaultPort, out var port) ? port : usualPort;
    }

    public void CheckCandidateByGuest()
    {
        AutoLogin();
        SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_PLATE_Relogin_Callback, 0, null);
    }
}

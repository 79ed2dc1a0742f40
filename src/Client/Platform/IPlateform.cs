using Vantor.Sys.Player;

namespace Vantor.Sys;

/// <summary>What the game asks of the platform that it runs on: accounts, the app configuration, the login server.</summary>
public interface IPlateform
{
    /// <summary>Starts the account service. <c>SMT_LOADING_APPConfig</c> tells when the app configuration is there.</summary>
    void InitVantorSDK();

    void Uninitialize();

    /// <summary>Signs in without asking, if that is possible. The account goes to <see cref="PlayerSys"/>.</summary>
    void AutoLogin();

    /// <summary>Seconds since 1970, as they came with the app configuration.</summary>
    long GetServerTime();

    Vantor_AppConfigInfo? GetAppConfig();

    /// <summary>The maintenance that is going on, or null.</summary>
    MaintainInfo? GetMaintainInfo();

    /// <summary>Fetches the app configuration again, which is told as at the start.</summary>
    void ReloadAppConfig();

    /// <summary>Chooses the login server for the next connection.</summary>
    void ResetLonginIp();

    /// <summary>Signs in with this device's guest account. <c>SMT_PLATE_Relogin_Callback</c> tells how it went: 0 is well.</summary>
    void CheckCandidateByGuest();
}

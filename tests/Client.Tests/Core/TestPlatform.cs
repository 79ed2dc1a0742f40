namespace Vantor.Tests.Core;

/// <summary>The usual platform, with an app configuration that the test provides.</summary>
internal class TestPlatform : IPlateform
{
    private readonly Win_Interface _usual = new();

    public Vantor_AppConfigInfo? Config { get; set; } = new();

    /// <summary>The maintenance of the servers; null while there is none.</summary>
    public MaintainInfo? Maintenance { get; set; }

    /// <summary>What the platform reports as the current time, in seconds since 1970.</summary>
    public long ServerTime { get; set; } = 1_800_000_000;

    public void InitVantorSDK() => _usual.InitVantorSDK();

    public void AutoLogin() => _usual.AutoLogin();

    public long GetServerTime() => ServerTime;

    public Vantor_AppConfigInfo? GetAppConfig() => Config;

    public MaintainInfo? GetMaintainInfo() => Maintenance;

    public void ReloadAppConfig() => SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_LOADING_APPConfig, 0, null);

    public void ResetLonginIp() => _usual.ResetLonginIp();

    public void CheckCandidateByGuest() => _usual.CheckCandidateByGuest();
}

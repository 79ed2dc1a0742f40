using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <content>Applies the app configuration: maintenance, the choice of the login server, and whether adverts are allowed.</content>
public sealed partial class VantorSDK_Interface
{
    private static readonly JsonSerializerOptions _format = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        RespectNullableAnnotations = true,
        Converters = { new TextConverter() },
    };

    private Vantor_AppConfigInfo? _Vantor_AppConfigInfo;
    private MaintainInfo? _MaintainInfo;

    /// <summary>When the app configuration was loaded, in seconds since 1970. After a reload from the cache, this is when the cached copy was saved.</summary>
    private long _ServerTime;

    /// <summary>
    /// The time that decides whether a maintenance is in progress, in seconds since 1970. With a cached configuration, this is the device's time, because
    /// the cached time never advances.
    /// </summary>
    private long _maintenanceCheckTime;

    /// <summary>Index of the login server that was chosen last; -1 before the first choice.</summary>
    private int _LastLoginId = -1;

    public long GetServerTime() => _ServerTime;

    public Vantor_AppConfigInfo? GetAppConfig() => _Vantor_AppConfigInfo;

    public MaintainInfo? GetMaintainInfo()
    {
        Log.Info("GetMaintainInfo");
        if (_MaintainInfo is { } maintenance)
        {
            Log.Info($"maintenance at {_maintenanceCheckTime}: from {maintenance.startAt} to {maintenance.endAt}");
            maintenance._ServerTime = _maintenanceCheckTime;
            var isInProgress = maintenance.startAt < _maintenanceCheckTime && _maintenanceCheckTime < maintenance.endAt;
            _MaintainInfo = isInProgress ? maintenance : null;
        }
        return _MaintainInfo;
    }

    /// <summary>Whether the app configuration allows adverts for a reward. False if it isn't loaded.</summary>
    public bool RewardAdOpened()
    {
        if (_Vantor_AppConfigInfo == null)
        {
            return false;
        }
        Log.Info($"RewardAdOpened {_Vantor_AppConfigInfo.Ad.isOpen}");
        return _Vantor_AppConfigInfo.Ad.isOpen != "0";
    }

    /// <summary>Whether the app configuration allows adverts for a reward, and the publisher hasn't suspended them.</summary>
    public bool GetIsOpenAds() => RewardAdOpened() && _analytics.GetIsOpenAds();

    public void ReloadAppConfig() => _VantorSDKHelper?.ReloadAppConfig();

    /// <summary>Chooses the next login server in the list, at first a random one.</summary>
    public void ResetLonginIp()
    {
        Win_Interface.SetDefaultIP();
        if (!SetExamineIP() && VersionManager.TestIP == "" && _Vantor_AppConfigInfo is { LoginServer: { Count: > 0 } servers })
        {
            var regularCount = Math.Max(1, servers.Count - 1); // existing lists may end with a server that isn't meant for players
            _LastLoginId = _LastLoginId < 0 ? RandomNumberGenerator.GetInt32(regularCount) : (_LastLoginId + 1) % regularCount;
            Log.Info($"login server {_LastLoginId}");
            SetLoginServer(servers[_LastLoginId].host, servers[_LastLoginId].port, defaultPort: 0);
        }
    }

    /// <summary>Applies the app configuration. If there is none or it can't be read, a known maintenance stays in effect.</summary>
    void IVantorSDKHelp_Callback.GetConfigCallback(long Timestamp)
    {
        const int configRead = 0;
        const int configMissing = 1;
        const int configUnreadable = 2;
        Log.Info($"GetConfigCallback {Timestamp}");
        _ServerTime = Timestamp;
        _maintenanceCheckTime = _VantorSDKHelper!.AppConf is { BackupsTimeStamp: > 0 } ? DateTimeHelper.GetNowTimeStamp() : Timestamp;
        if (_VantorSDKHelper.AppConf is not { } config)
        {
            Win_Interface.SetDefaultIP();
            Post(SysMessageTypes.SMT_LOADING_APPConfig, configMissing);
            return;
        }
        Log.Info($"app configuration: {config.RawString}");
        _Vantor_AppConfigInfo = ParseConfig(config.RawString);
        if (_Vantor_AppConfigInfo == null)
        {
            Win_Interface.SetDefaultIP();
            Post(SysMessageTypes.SMT_LOADING_APPConfig, configUnreadable);
            return;
        }
        _MaintainInfo = FindMaintenance(_Vantor_AppConfigInfo.Update);
        ResetLonginIp();
        Log.Info("GetConfigCallback ends");
        Post(SysMessageTypes.SMT_LOADING_APPConfig, configRead);
    }

    /// <summary>Chooses the review server if an app store is reviewing this version. Returns false for other versions.</summary>
    private bool SetExamineIP()
    {
        const int reviewPort = 6002;
        if (_Vantor_AppConfigInfo is not { ReviewCheck: { isOpen: "1" } review } || review.version != VersionManager.AppVersion)
        {
            return false;
        }
        SetLoginServer(review.server, review.port, reviewPort);
        return true;
    }

    /// <summary>Sets the login server. Ignores downloaded addresses that aren't the publisher's, because the server gets the player's access key.</summary>
    private static void SetLoginServer(string host, string port, int defaultPort)
    {
        if (!ServiceAddress.IsTrusted($"https://{host}"))
        {
            Log.Warning($"{host} isn't a login server of the publisher");
            return;
        }
        Player.EditorServerIP = host;
        Player.Port = int.TryParse(port, out var number) ? number : defaultPort;
    }

    private static Vantor_AppConfigInfo? ParseConfig(string document)
    {
        try
        {
            var config = JsonSerializer.Deserialize<Vantor_AppConfigInfo>(document, _format);
            return config?.LoginServer.Contains(null!) == true ? throw new JsonException("a login server is missing") : config;
        }
        catch (JsonException error)
        {
            Log.Warning($"The app configuration can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Returns the announced maintenance, or null. A period in which the service is shut down counts as maintenance, too.</summary>
    private MaintainInfo? FindMaintenance(Vantor_UpdateInfo update)
    {
        var isAnnounced = update.isMaintain.state == 1;
        var isShutDown = update.finalized.startAt <= _maintenanceCheckTime && _maintenanceCheckTime < update.finalized.endAt;
        if (!isAnnounced && !isShutDown)
        {
            return null;
        }
        return new()
        {
            _ServerTime = _maintenanceCheckTime,
            state = 1,
            offset = update.isMaintain.offset,
            startAt = isAnnounced ? update.isMaintain.startAt : update.finalized.startAt,
            endAt = isAnnounced ? update.isMaintain.endAt : update.finalized.endAt,
            whiteLis = [.. update.whiteList.Split('|', StringSplitOptions.RemoveEmptyEntries)],
        };
    }
}

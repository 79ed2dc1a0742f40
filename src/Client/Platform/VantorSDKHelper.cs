using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Runs the account SDK for the game, and reports its results to a callback. Nothing is reported after <see cref="Uninitialize"/>.</summary>
public sealed partial class VantorSDKHelper : VantorAdvertisingListener
{
    /// <summary>The entry point of the account SDK.</summary>
    private readonly Keelson _Keelson;

    /// <summary>The last loading of the app configuration, which may still be running.</summary>
    private Task _loading = Task.CompletedTask;

    public VantorSDKHelper(IVantorSDKHelp_Callback callback)
    {
        Callback = callback;
        Log.Info($"the SDK starts for the game {VersionManager.UserGameId}");
        _Keelson = new Keelson(new ConfigurationProvider()) { AdvertisingListener = this };
        _Keelson.SessionInvalidated += (_, _, _, _) => Callback?.OnSessionExpired();
        _Keelson.Banned += (_, _) => Callback?.OnBanned();
        AccountModule.SupportedLoginTypes = [VantorLoginType.Guest, VantorLoginType.Facebook, VantorLoginType.VantorAccount];
    }

    /// <summary>The session of the last <see cref="QuickLogin"/>; null if it has failed.</summary>
    public VantorSession? Session { get; private set; }

    /// <summary>The app configuration as last loaded; null if that has failed.</summary>
    public VantorAppConf? AppConf { get; private set; }

    /// <summary>Null after <see cref="Uninitialize"/>.</summary>
    private IVantorSDKHelp_Callback? Callback { get; set; }

    private static LogEventMgr Statistics => PlateformInterface.GetInstance().GetLogEventMgr();

    /// <summary>Ends the account SDK. The session is kept, and the next login continues it.</summary>
    public void Uninitialize()
    {
        if (Callback != null)
        {
            Callback = null;
            _Keelson.Uninitialize(VersionManager.UserGameId);
        }
    }

    /// <summary>Starts the account SDK and loads the app configuration.</summary>
    public void Initialize()
    {
        _loading = Load();
        _loading.Forget();

        async Task Load()
        {
            AppConf = await _Keelson.Initialize(VersionManager.ConfigName);
            // BackupsTimeStamp is 0 if the configuration comes from the server, otherwise the time when the cached one was saved.
            Log.Info(AppConf is { BackupsTimeStamp: 0 } ? "OnInitialized" : "OnFailback");
            Callback?.GetConfigCallback(GetServerTime(AppConf));
        }
    }

    /// <summary>Loads the app configuration again, unless it is already being loaded.</summary>
    public void ReloadAppConfig()
    {
        if (_loading.IsCompleted)
        {
            _loading = Load();
            _loading.Forget();
        }

        async Task Load()
        {
            (_, AppConf) = await _Keelson.GetPreparedAppConfLoader().Load(VersionManager.ConfigName);
            // Unlike in Initialize, a cached configuration is reported with the time when it was saved.
            Callback?.GetConfigCallback(AppConf is { BackupsTimeStamp: > 0 and var savedAt } ? savedAt : GetServerTime(AppConf));
        }
    }

    public void QuickLogin()
    {
        Login().Forget();

        async Task Login()
        {
            const string ratingErrorPrefix = "31";
            var (error, session) = await _Keelson.QuickLogin();
            if (error.Code.StartsWith(ratingErrorPrefix, StringComparison.Ordinal)) // these errors concern asking players to rate the game, not the login
            {
                Callback?.AppRatingError(error.GetReadableUniqueCode());
                return;
            }
            Session = error.IsNone ? session : null;
            if (error.IsOccurred)
            {
                if (session != null && error.GetBaseErrorCode() == VantorLogin.Banned)
                {
                    Callback?.OnBanned(); // the SDK only reports this itself for a new login, not for a continued session
                }
                Callback?.OnLoginFailed(error.GetReadableUniqueCode());
            }
            else if (Callback != null) // null after Uninitialize: the restarted game logs in itself
            {
                _Keelson.Startup(); // registers for push messages
                Callback.LoginCallback();
            }
        }
    }

    // The account SDK calls the following methods for the statistics about advertising. Those that return true aren't called again on this installation.

    /// <summary>Sends nothing, because no player is known yet. The installation is reported as "first_open" when the player signs up.</summary>
    public bool OnInstall()
    {
        Log.Info("OnInstall");
        return true;
    }

    public bool OnSignUp(VantorSession session)
    {
        Statistics.LogSignUpEvent(session.VantorID, session.LoginType.ToString());
        return true;
    }

    public void OnLaunch(VantorSession session) => Statistics.LogLaunchEvent(session.VantorID);

    public bool OnDayTwoRetension(VantorSession session)
    {
        Statistics.LogDayTwoEvent(session.VantorID);
        return true;
    }

    /// <summary>Returns the server's time from the app configuration; this device's time if the configuration is cached or missing.</summary>
    private static long GetServerTime(VantorAppConf? config) => config?.EasternStandardTime?.Timestamp ?? DateTimeHelper.GetNowTimeStamp();
}

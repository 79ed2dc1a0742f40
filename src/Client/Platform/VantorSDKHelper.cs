using Vantor.SDK;
using Vantor.Tools;

namespace Vantor.Sys;

/// <summary>Owns the account SDK, hears it, and does with it what the game asks for. Once it has ended, nobody hears of it any more.</summary>
public sealed partial class VantorSDKHelper : VantorAdvertisingListener
{
    private readonly Keelson _Keelson;
    private Task _loading = Task.CompletedTask;

    public VantorSDKHelper(IVantorSDKHelp_Callback callback)
    {
        Callback = callback;
        Log.Info($"the SDK starts for the game {VersionManager.UserGameId}");
        _Keelson = new Keelson(new ConfigurationProvider()) { AdvertisingListener = this };
        _Keelson.SessionInvalidated += (_, _, _, _) => Callback?.OnSessionExpired();
        _Keelson.Banned += (_, _) => Callback?.OnBanned();
        Guideline.SupportedLoginTypes = [VantorLoginType.Guest, VantorLoginType.Facebook, VantorLoginType.VantorAccount];
    }

    /// <summary>Of the last login without a question. Null if that has failed.</summary>
    public VantorSession? Session { get; private set; }

    /// <summary>As it came last; null if none came.</summary>
    public VantorAppConf? AppConf { get; private set; }

    /// <summary>Null once this has ended.</summary>
    private IVantorSDKHelp_Callback? Callback { get; set; }

    private static LogEventMgr Statistics => PlateformInterface.GetInstance().GetLogEventMgr();

    /// <summary>Who plays next begins with the session of now.</summary>
    public void Uninitialize()
    {
        if (Callback != null)
        {
            Callback = null;
            _Keelson.Uninitialize(VersionManager.UserGameId);
        }
    }

    /// <summary>A copy of an earlier app configuration counts as of now.</summary>
    public void Initialize()
    {
        _loading = Load();
        _loading.Forget();

        async Task Load()
        {
            AppConf = await _Keelson.Initialize(VersionManager.ConfigName);
            Log.Info(AppConf is { BackupsTimeStamp: 0 } ? "OnInitialized" : "OnFailback");
            Callback?.GetConfigCallback(TimeOf(AppConf));
        }
    }

    /// <summary>A copy counts as of the time when it came. Who asks again before there is an answer hears the same one.</summary>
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
            Callback?.GetConfigCallback(AppConf is { BackupsTimeStamp: > 0 and var saved } ? saved : TimeOf(AppConf));
        }
    }

    public void QuickLogin()
    {
        Login().Forget();

        async Task Login()
        {
            const string ratings = "31";
            var (error, session) = await _Keelson.QuickLogin();
            if (error.Code.StartsWith(ratings, StringComparison.Ordinal)) // they say nothing of the player
            {
                Callback?.AppRatingError(error.GetReadableUniqueCode());
                return;
            }
            Session = error.IsNone ? session : null;
            if (error.IsOccurred)
            {
                if (session != null && error.GetBaseErrorCode() == VantorLogin.Banned)
                {
                    Callback?.OnBanned(); // of a session that was there the SDK doesn't tell it
                }
                Callback?.OnLoginFailed(error.GetReadableUniqueCode());
            }
            else if (Callback != null) // else loading has begun anew, and asks for itself
            {
                _Keelson.Startup();
                Callback.LoginCallback();
            }
        }
    }

    /// <summary>Nobody is known by then: it goes out with the sign-up, as "first_open".</summary>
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

    private static long TimeOf(VantorAppConf? config) => config?.EasternStandardTime?.Timestamp ?? DateTimeHelper.GetNowTimeStamp();
}

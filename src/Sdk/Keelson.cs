namespace Vantor.SDK;

/// <summary>The SDK as the game sees it: started, asked to sign the player in, and ended.</summary>
public sealed class Keelson
{
    private const string _profile = "vantor.sdk.primary.";
    private const string _firstLogin = _profile + "first.logined.date";

    private readonly VantorConfigurationProvider _provider;

    public Keelson(VantorConfigurationProvider provider)
    {
        _provider = provider;
        VantorConfigurationManager.Configurate(provider);
    }

    /// <summary>The player has to sign in anew: his session has expired, or the service ended it.</summary>
    public event Action<VantorError>? SessionInvalidated;

    /// <summary>The account may not be used.</summary>
    public event Action? Banned;

    /// <summary>Who wants to know how players come and stay. May be missing.</summary>
    public VantorAdvertisingListener? AdvertisingListener { get; set; }

    /// <summary>The app configuration as it came last, or null.</summary>
    public VantorAppConf? AppConf { get; private set; }

    /// <param name="name">Of the app configuration.</param>
    /// <returns>Null if there is none to be had.</returns>
    public async Task<VantorAppConf?> Initialize(string name)
    {
        const string installed = _profile + "event.installed";
        LocalStorage.WriteInt(installed, 1);
        TryNotifyEvent("ad.installed", static listener => listener.OnInstall());
        var center = VantorNotificationCenter.SharedInstance;
        center.AddObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.AddObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.AddObserver(VantorNotification.AccountBanned, OnBanned);
        center.AddObserver(VantorNotification.LoggedIn, OnLoggedIn);
        ServiceURLBuilderManager.SharedInstance.Init();
        EventHub.SharedInstance.Init();
        RunningTimeStateLogger.SharedInstance.Init();
        ComponentsManager.ShareInstance.Init();
        AppConf = await ModulesManager.ShareInstance.Get<VantorLoadingAppConf>().Load(name, isPrimary: true);
        return AppConf;
    }

    /// <summary>Nothing of it is heard any more.</summary>
    /// <param name="newGameId">The game may go on as another one: in another language.</param>
    public void Uninitialize(string newGameId)
    {
        (SessionInvalidated, Banned, AdvertisingListener) = (null, null, null);
        var center = VantorNotificationCenter.SharedInstance;
        if (newGameId != "" && newGameId != _provider.GameId)
        {
            center.PostNotification(VantorNotification.GameIdChanged, newGameId);
        }
        ServiceURLBuilderManager.SharedInstance.Uninit();
        ComponentsManager.ShareInstance.Uninit();
        EventHub.SharedInstance.Uninit();
        RunningTimeStateLogger.SharedInstance.Uninit();
        center.RemoveObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.RemoveObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.RemoveObserver(VantorNotification.AccountBanned, OnBanned);
        center.RemoveObserver(VantorNotification.LoggedIn, OnLoggedIn);
        ModulesManager.ShareInstance.Reset();
    }

    private void OnSessionExpired(VantorNotification notification) => SessionInvalidated?.Invoke(new("110101"));

    private void OnSessionInvalidated(VantorNotification notification) => SessionInvalidated?.Invoke(new("110102"));

    private void OnBanned(VantorNotification notification) => Banned?.Invoke();

    private void OnLoggedIn(VantorNotification notification)
    {
        // Messages are for whoever plays: the phone registers in his name.
        ModulesManager.ShareInstance.Get<VantorPushNotification>().Initialize();
        ModulesManager.ShareInstance.Get<VantorPushTask>().StartTask();
        TellLogin((VantorSession)notification.Object!).Forget();
    }

    /// <summary>The first login of all, the first of each day, and whoever comes back on his second day.</summary>
    private async Task TellLogin(VantorSession session)
    {
        RunningTimeStateLogger.SharedInstance.NotifyUploadLogIfNeed().Forget();
        const string lastLaunch = _profile + "launch.date";
        var since = LocalStorage.ReadLong(_firstLogin);
        if (since == 0)
        {
            session.PersistFirstLoginedSession();
            LocalStorage.WriteLong(_firstLogin, DateTimeHelper.GetNowTimeStamp());
        }
        var first = since == 0 ? session : await VantorSession.FirstLoginedSession();
        TryNotifyEvent("ad.signup", listener => listener.OnSignUp(first));
        if (DateTimeHelper.DoesExceedOneNaturalDay(LocalStorage.ReadLong(lastLaunch)))
        {
            LocalStorage.WriteLong(lastLaunch, DateTimeHelper.GetNowTimeStamp());
            AdvertisingListener?.OnLaunch(session);
        }
        if (since != 0 && DateTimeHelper.IsMorrow(since))
        {
            TryNotifyEvent("ad.day.two.retension", listener => listener.OnDayTwoRetension(first));
        }
    }

    /// <summary>Once in the life of an installation, in at most three attempts.</summary>
    private void TryNotifyEvent(string name, Func<VantorAdvertisingListener, bool> tell)
    {
        const int mostAttempts = 3;
        var (taken, times) = (_profile + name, _profile + name + ".times");
        if (LocalStorage.ReadInt(taken) != 0 || LocalStorage.ReadInt(times) >= mostAttempts)
        {
            return;
        }
        LocalStorage.WriteInt(times, LocalStorage.ReadInt(times) + 1);
        if (AdvertisingListener != null && tell(AdvertisingListener))
        {
            LocalStorage.WriteInt(taken, 1);
        }
    }
}

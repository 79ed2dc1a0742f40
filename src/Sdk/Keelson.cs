namespace Vantor.SDK;

/// <summary>The SDK as the game sees it: started, asked to sign the player in and for its modules, and ended.</summary>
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

    /// <summary>
    /// The player has to sign in anew: his session has expired, or the service ended it. With his account, the session that has ended,
    /// and a way to open the SDK's own panel for it.
    /// </summary>
    public event Action<VantorError, VantorAccountManagementGuideline, VantorSession?, Action>? SessionInvalidated;

    /// <summary>The account may not be used. With the session that wanted to.</summary>
    public event Action<VantorAccountManagementGuideline, VantorSession?>? Banned;

    /// <summary>Who wants to know how players come and stay. May be missing.</summary>
    public VantorAdvertisingListener? AdvertisingListener { get; set; }

    /// <summary>The app configuration as it came last, or null.</summary>
    public VantorPrimaryAppConf? AppConf { get; private set; }

    /// <summary>This device. Whoever knows it can sign in as its guest.</summary>
    public string UDID => UDIDManager.GetUDID();

    private static ModulesManager Modules => ModulesManager.ShareInstance;

    /// <param name="name">Of the app configuration.</param>
    /// <returns>Null if there is none to be had.</returns>
    public async Task<VantorPrimaryAppConf?> Initialize(string name)
    {
        const string installed = _profile + "event.installed";
        AdvertisingListener?.ShouldInitialize();
        LocalStorage.WriteInt(installed, 1);
        TryNotifyEvent("ad.installed", static listener => listener.OnInstall());
        ListenNotifications();
        InitServicedComponents();
        (_, AppConf) = await Modules.Get<VantorLoadingAppConf>().LoadPrimaryConfig(name);
        return AppConf;
    }

    /// <summary>Nothing of it is heard any more.</summary>
    /// <param name="newGameId">The game may go on as another one: in another language.</param>
    public void Uninitialize(string newGameId)
    {
        (SessionInvalidated, Banned, AdvertisingListener) = (null, null, null);
        if (newGameId != "" && newGameId != _provider.GameId)
        {
            VantorConfigurationManager.Configurate(_provider);
            EventHub.SharedInstance.OnGameIdChange(newGameId);
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.GameIdChanged, newGameId);
        }
        UninitServicedComponents();
        DeafenNotifications();
        Modules.Reset();
    }

    /// <inheritdoc cref="VantorLogin.Start"/>
    public async Task<(VantorError Error, VantorSession? Session)> QuickLogin()
    {
        var answer = await VantorLogin.Start();
        if (answer.Error.IsNone)
        {
            UniformLogger.Info(nameof(Keelson), "login.Start error.IsNone");
            RunningTimeStateLogger.SharedInstance.NotifyUploadLogIfNeed().Forget();
        }
        return answer;
    }

    /// <summary>Messages are for whoever plays: once he has signed in, the phone registers in his name.</summary>
    public void Startup()
    {
        Modules.GetPushNotification().Initialize();
        Modules.Get<VantorPushTask>().StartTask();
    }

    /// <summary>When the game asks its players for their consent: "asap", or "kindly".</summary>
    public string GeInformType() => AppConf?.InformType ?? "asap";

    public VantorAccountUI GetPreparedAccountUI() => Modules.Get<VantorAccountUI>();

    public VantorAccountManagementGuideline GetPreparedAccountManagementGuideline() => Modules.Get<VantorAccountManagementGuideline>();

    public VantorI18N GetPreparedI18N() => Modules.Get<VantorI18N>();

    public VantorAgreementSigningUI GetPreparedAgreementSigningUI() => Modules.GetAgreementSigningUI(GeInformType());

    public VantorAgreementSigning GetPreparedAgreementSigning() => Modules.GetAgreementSigning(GeInformType());

    public VantorAppRating GetPreparedAppRating() => Modules.GetAppRating(AppConf?.AppRatingMode);

    public VantorURLBundle GetPreparedURLBundle() => Modules.Get<VantorURLBundle>();

    public VantorLoadingAppConf GetPreparedAppConfLoader() => Modules.Get<VantorLoadingAppConf>();

    /// <summary>For a game that shows agreements by the SDK's own dialogs.</summary>
    /// <param name="lifeCycle">Hears when one comes and goes.</param>
    /// <param name="onViewAgreement">Shows a paper that the player wants to read.</param>
    public void PrepareAgreementSigningUI(VantorBehaviourLifeCycleInterface lifeCycle, Action<VantorAgreement> onViewAgreement)
    {
        var dialogs = GetPreparedAgreementSigningUI();
        (dialogs.LifeCycle, dialogs.OnViewAgreement) = (lifeCycle, onViewAgreement);
    }

    /// <summary>The player hears that his session has ended, and signs in again.</summary>
    public Task<VantorSession> ShowReLoginPanel() => GetPreparedAccountUI().ShowReLoginPanel(ReloginType.Expire);

    /// <summary>The player couldn't be signed in: he tries again until he is, or leaves.</summary>
    /// <param name="exitAction">Otherwise the game ends.</param>
    /// <param name="retryAction">Otherwise it is another <see cref="QuickLogin"/>.</param>
    /// <returns>Null if he leaves, or if his session has ended: then he is shown the way back in.</returns>
    public Task<VantorSession?> ShowQuickLoginFailPanel(VantorError error, Action? exitAction = null, Func<Task<(VantorError Error, VantorSession? Session)>>? retryAction = null) =>
        new QuickLoginFailPresenter(retryAction ?? QuickLogin, exitAction ?? App.Quit).Show(error);

    private void ListenNotifications()
    {
        var center = VantorNotificationCenter.SharedInstance;
        center.AddObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.AddObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.AddObserver(VantorNotification.AccountBanned, OnBanned);
        center.AddObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    private void DeafenNotifications()
    {
        var center = VantorNotificationCenter.SharedInstance;
        center.RemoveObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.RemoveObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.RemoveObserver(VantorNotification.AccountBanned, OnBanned);
        center.RemoveObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    private static void InitServicedComponents()
    {
        ServiceURLBuilderManager.SharedInstance.Init();
        EventHub.SharedInstance.Init();
        RunningTimeStateLogger.SharedInstance.Init();
        ComponentsManager.ShareInstance.Init();
        _ = ParleyHybridHelper.ShareInstance; // a phone gets its help desk ready
    }

    private static void UninitServicedComponents()
    {
        ServiceURLBuilderManager.SharedInstance.Uninit();
        EventHub.SharedInstance.Uninit();
        RunningTimeStateLogger.SharedInstance.Uninit();
        ComponentsManager.ShareInstance.Uninit();
    }

    private void OnSessionExpired(VantorNotification notification) => TellSessionError(VantorLogin.Expired, notification);

    private void OnSessionInvalidated(VantorNotification notification) => TellSessionError(VantorLogin.Invalidated, notification);

    private void TellSessionError(string code, VantorNotification notification) =>
        SessionInvalidated?.Invoke(new(code), GetPreparedAccountManagementGuideline(), (VantorSession?)notification.Object, () => ShowReLoginPanel().Forget());

    private void OnBanned(VantorNotification notification) => Banned?.Invoke(GetPreparedAccountManagementGuideline(), (VantorSession?)notification.Object);

    private void OnLoggedIn(VantorNotification notification) => TellLogin((VantorSession)notification.Object!).Forget();

    /// <summary>The first login of all, the first of each day, and whoever comes back on his second day.</summary>
    private async Task TellLogin(VantorSession session)
    {
        var first = session;
        if (LocalStorage.ReadLong(_firstLogin) == 0)
        {
            session.PersistFirstLoginedSession();
        }
        else
        {
            first = await VantorSession.FirstLoginedSession();
        }
        NotifySignupIfNeed(first);
        NotifyLaunchIfNeed(session);
        NotifyFirstLoginedOrDayTwoRetensionIfNeed(first);
    }

    private void NotifySignupIfNeed(VantorSession first) => TryNotifyEvent("ad.signup", listener => listener.OnSignUp(first));

    private void NotifyLaunchIfNeed(VantorSession session)
    {
        const string lastLaunch = _profile + "launch.date";
        if (DateTimeHelper.DoesExceedOneNaturalDay(LocalStorage.ReadLong(lastLaunch)))
        {
            LocalStorage.WriteLong(lastLaunch, DateTimeHelper.GetNowTimeStamp());
            AdvertisingListener?.OnLaunch(session);
        }
    }

    private void NotifyFirstLoginedOrDayTwoRetensionIfNeed(VantorSession first)
    {
        var since = LocalStorage.ReadLong(_firstLogin);
        if (since == 0)
        {
            LocalStorage.WriteLong(_firstLogin, DateTimeHelper.GetNowTimeStamp());
        }
        else if (DateTimeHelper.IsMorrow(since))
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

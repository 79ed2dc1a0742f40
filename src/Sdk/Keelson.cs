namespace Vantor.SDK;

/// <summary>The game's entry point to the SDK: starts and stops it, signs the player in, and provides its modules.</summary>
public sealed partial class Keelson
{
    private const string _keyPrefix = "vantor.sdk.primary.";
    private const string _firstLoginKey = _keyPrefix + "first.logined.date";

    private readonly VantorConfigurationProvider _provider;

    public Keelson(VantorConfigurationProvider provider)
    {
        _provider = provider;
        VantorConfigurationManager.Configurate(provider);
    }

    /// <summary>
    /// Raised when the session has expired or was ended by the service. The arguments are the error, the profile of the player's account, the ended
    /// session, and an action that opens the SDK's own panel to sign in.
    /// </summary>
    public event Action<VantorError, VantorAccountManagementGuideline, VantorSession?, Action>? SessionInvalidated;

    /// <summary>
    /// Raised when the service refuses a login because the account is banned. The arguments belong to the account that was signed in before: its
    /// profile, and its session or null.
    /// </summary>
    public event Action<VantorAccountManagementGuideline, VantorSession?>? Banned;

    /// <summary>Optional callbacks for advertising statistics.</summary>
    public VantorAdvertisingListener? AdvertisingListener { get; set; }

    /// <summary>The app configuration that <see cref="Initialize"/> has loaded; null if there is none. Loading it again doesn't change this.</summary>
    public VantorPrimaryAppConf? AppConf { get; private set; }

    private static ModulesManager Modules => ModulesManager.ShareInstance;

    /// <summary>Starts the SDK. Returns the app configuration; null if it can't be loaded.</summary>
    /// <param name="name">Name of the app configuration.</param>
    public async Task<VantorPrimaryAppConf?> Initialize(string name)
    {
        const string startedKey = _keyPrefix + "event.installed"; // 1 once the SDK has been started on this device; nothing reads it yet
        AdvertisingListener?.ShouldInitialize();
        LocalStorage.WriteInt(startedKey, 1);
        TryNotifyEvent("ad.installed", static listener => listener.OnInstall());
        ListenNotifications();
        InitServicedComponents();
        (_, AppConf) = await Modules.Get<VantorLoadingAppConf>().LoadPrimaryConfig(name);
        return AppConf;
    }

    /// <summary>Shuts the SDK down and removes all event handlers.</summary>
    /// <param name="newGameId">The game id for the language that the player has selected; empty to keep the current one.</param>
    public void Uninitialize(string newGameId)
    {
        (SessionInvalidated, Banned, AdvertisingListener) = (null, null, null);
        if (newGameId != "" && newGameId != _provider.GameId)
        {
            // Loads the settings of the old game id once more, because OnGameIdChange sends the last events for this id.
            VantorConfigurationManager.Configurate(_provider);
            EventHub.SharedInstance.OnGameIdChange(newGameId);
            VantorNotificationCenter.SharedInstance.PostNotification(VantorNotification.GameIdChanged, newGameId);
        }
        UninitServicedComponents();
        DeafenNotifications();
        Modules.Reset();
    }

    /// <summary>
    /// Signs the player in without asking: continues the last session or, if there is none, uses the account of this device. The account is created
    /// if there is none. A session that is returned together with an error has expired, or couldn't be verified.
    /// </summary>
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

    /// <summary>Registers the phone for push messages to the current player. Call it after the login.</summary>
    public void Startup()
    {
        Modules.GetPushNotification().Initialize();
        Modules.Get<VantorPushTask>().StartTask();
    }

    /// <summary>Returns the mode for asking players to sign agreements: "asap" or "kindly". Both modes have the same effect.</summary>
    public string GeInformType() => AppConf?.InformType ?? "asap";

    public VantorAccountUI GetPreparedAccountUI() => Modules.Get<VantorAccountUI>();

    /// <summary>Returns the cached profile of the player's account.</summary>
    public VantorAccountManagementGuideline GetPreparedAccountManagementGuideline() => Modules.Get<VantorAccountManagementGuideline>();

    public VantorAgreementSigningUI GetPreparedAgreementSigningUI() => Modules.GetAgreementSigningUI(GeInformType());

    public VantorAgreementSigning GetPreparedAgreementSigning() => Modules.GetAgreementSigning(GeInformType());

    public VantorAppRating GetPreparedAppRating() => Modules.GetAppRating(AppConf?.AppRatingMode);

    public VantorURLBundle GetPreparedURLBundle() => Modules.Get<VantorURLBundle>();

    public VantorLoadingAppConf GetPreparedAppConfLoader() => Modules.Get<VantorLoadingAppConf>();

    /// <summary>Sets the callbacks of the SDK's own dialogs for agreements.</summary>
    /// <param name="lifeCycle">Callbacks for the opening and closing of the dialogs.</param>
    /// <param name="onViewAgreement">Callback that shows the text of an agreement.</param>
    public void PrepareAgreementSigningUI(VantorBehaviourLifeCycleInterface lifeCycle, Action<VantorAgreement> onViewAgreement)
    {
        var dialogs = GetPreparedAgreementSigningUI();
        (dialogs.LifeCycle, dialogs.OnViewAgreement) = (lifeCycle, onViewAgreement);
    }

    /// <summary>Tells the player that the session has ended, and opens the panel to sign in again.</summary>
    public Task<VantorSession> ShowReLoginPanel() => GetPreparedAccountUI().ShowReLoginPanel(ReloginType.Expire);

    private void ListenNotifications()
    {
        var center = VantorNotificationCenter.SharedInstance;
        center.AddObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.AddObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.AddObserver(VantorNotification.AccountBanned, OnBanned);
        center.AddObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    /// <summary>Removes the handlers that <see cref="ListenNotifications"/> has added.</summary>
    private void DeafenNotifications()
    {
        var center = VantorNotificationCenter.SharedInstance;
        center.RemoveObserver(VantorNotification.SessionExpired, OnSessionExpired);
        center.RemoveObserver(VantorNotification.SessionInvalidated, OnSessionInvalidated);
        center.RemoveObserver(VantorNotification.AccountBanned, OnBanned);
        center.RemoveObserver(VantorNotification.LoggedIn, OnLoggedIn);
    }

    /// <summary>Starts the parts of the SDK that run until <see cref="Uninitialize"/>.</summary>
    private static void InitServicedComponents()
    {
        ServiceURLBuilderManager.SharedInstance.Init();
        EventHub.SharedInstance.Init();
        RunningTimeStateLogger.SharedInstance.Init();
        ComponentsManager.ShareInstance.Init();
        _ = ParleyHybridHelper.ShareInstance; // prepares the publisher's help desk, which only phones show
    }

    private static void UninitServicedComponents()
    {
        ServiceURLBuilderManager.SharedInstance.Uninit();
        EventHub.SharedInstance.Uninit();
        RunningTimeStateLogger.SharedInstance.Uninit();
        ComponentsManager.ShareInstance.Uninit();
    }

    private void OnSessionExpired(VantorNotification notification) => RaiseSessionInvalidated(VantorLogin.Expired, notification);

    private void OnSessionInvalidated(VantorNotification notification) => RaiseSessionInvalidated(VantorLogin.Invalidated, notification);

    private void RaiseSessionInvalidated(string code, VantorNotification notification) =>
        SessionInvalidated?.Invoke(new(code), GetPreparedAccountManagementGuideline(), (VantorSession?)notification.Object, () => ShowReLoginPanel().Forget());

    private void OnBanned(VantorNotification notification) => Banned?.Invoke(GetPreparedAccountManagementGuideline(), (VantorSession?)notification.Object);

    private void OnLoggedIn(VantorNotification notification) => ReportLogin((VantorSession)notification.Object!).Forget();

    /// <summary>Reports the first login ever, the first login of each day, and a login on the day after the first one, for advertising.</summary>
    private async Task ReportLogin(VantorSession session)
    {
        var firstSession = session;
        if (LocalStorage.ReadLong(_firstLoginKey) == 0)
        {
            session.PersistFirstLoginedSession();
        }
        else
        {
            firstSession = await VantorSession.FirstLoginedSession();
        }
        NotifySignupIfNeed(firstSession);
        NotifyLaunchIfNeed(session);
        NotifyFirstLoginedOrDayTwoRetensionIfNeed(firstSession);
    }

    private void NotifySignupIfNeed(VantorSession firstSession) => TryNotifyEvent("ad.signup", listener => listener.OnSignUp(firstSession));

    private void NotifyLaunchIfNeed(VantorSession session)
    {
        const string lastLaunchKey = _keyPrefix + "launch.date";
        if (DateTimeHelper.DoesExceedOneNaturalDay(LocalStorage.ReadLong(lastLaunchKey)))
        {
            LocalStorage.WriteLong(lastLaunchKey, DateTimeHelper.GetNowTimeStamp());
            AdvertisingListener?.OnLaunch(session);
        }
    }

    /// <summary>Stores the time of the first login, and reports a login on the day after it. The first login itself is reported as a sign-up.</summary>
    private void NotifyFirstLoginedOrDayTwoRetensionIfNeed(VantorSession firstSession)
    {
        var firstLogin = LocalStorage.ReadLong(_firstLoginKey);
        if (firstLogin == 0)
        {
            LocalStorage.WriteLong(_firstLoginKey, DateTimeHelper.GetNowTimeStamp());
        }
        else if (DateTimeHelper.IsMorrow(firstLogin))
        {
            TryNotifyEvent("ad.day.two.retension", listener => listener.OnDayTwoRetension(firstSession));
        }
    }

    /// <summary>Reports an event to the advertising listener once per installation, with at most three attempts.</summary>
    private void TryNotifyEvent(string name, Func<VantorAdvertisingListener, bool> notify)
    {
        const int maxAttempts = 3;
        var (doneKey, attemptsKey) = (_keyPrefix + name, _keyPrefix + name + ".times");
        if (LocalStorage.ReadInt(doneKey) != 0 || LocalStorage.ReadInt(attemptsKey) >= maxAttempts)
        {
            return;
        }
        LocalStorage.WriteInt(attemptsKey, LocalStorage.ReadInt(attemptsKey) + 1);
        if (AdvertisingListener != null && notify(AdvertisingListener))
        {
            LocalStorage.WriteInt(doneKey, 1);
        }
    }
}

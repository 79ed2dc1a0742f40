namespace Vantor.SDK;

/// <summary>Creates the SDK's modules on first use and keeps them until <see cref="Reset"/>. Arguments are ignored if the module already exists.</summary>
internal sealed class ModulesManager
{
    private readonly Dictionary<Type, AbstractBaseModule> _modules = [];

    public static ModulesManager ShareInstance => Shared.Of<ModulesManager>();

    /// <summary>The push service of this device. Valid after <see cref="GetPushNotification"/> has been called.</summary>
    public VantorRemoteNotificationServiceType ActivedRemoteNotificationService { get; private set; }

    /// <summary>Returns the module of this type. Creates it on first use.</summary>
    public T Get<T>() where T : AbstractBaseModule, new() => Get(static () => new T());

    /// <param name="informType">
    /// The mode for asking players to sign agreements, from the app configuration: "asap" or "kindly".
    /// <see cref="VantorAgreementSigningUI.InformIfMatch"/> shows agreements only if it is called with this mode.
    /// </param>
    public VantorAgreementSigning GetAgreementSigning(string informType) => Get(() => new VantorAgreementSigning { InformType = informType });

    /// <inheritdoc cref="GetAgreementSigning"/>
    public VantorAgreementSigningUI GetAgreementSigningUI(string informType) => Get(() => new VantorAgreementSigningUI(informType));

    /// <param name="mode">The mode that the app configuration sets; null while there is no app configuration.</param>
    public VantorAppRating GetAppRating(VantorAppRatingMode? mode) => Get(() => new VantorAppRating(mode));

    /// <summary>Returns the push service that the configuration selects.</summary>
    public BasePushNotification GetPushNotification()
    {
        ActivedRemoteNotificationService = VantorConfigurationManager.Configuration.RemoteNotificationServicePlanEnumeration switch
        {
            VantorRemoteNotificationServicePlanEnumeration.APNS => VantorRemoteNotificationServiceType.APNS,
            VantorRemoteNotificationServicePlanEnumeration.PreferedBranded => VantorRemoteNotificationServiceType.GeTui,
            _ => VantorRemoteNotificationServiceType.FCM,
        };
        return Get<BasePushNotification>(() => ActivedRemoteNotificationService switch
        {
            VantorRemoteNotificationServiceType.APNS => new VantorAPNSPushNotification(),
            VantorRemoteNotificationServiceType.GeTui => new VantorGeTuiPushNotification(),
            _ => new VantorFCMPushNotification(),
        });
    }

    /// <summary>Destroys all modules.</summary>
    public void Reset()
    {
        foreach (var module in _modules.Values)
        {
            module.Destroy();
        }
        _modules.Clear();
    }

    private T Get<T>(Func<T> create) where T : AbstractBaseModule
    {
        if (!_modules.TryGetValue(typeof(T), out var module))
        {
            _modules[typeof(T)] = module = create();
        }
        return (T)module;
    }
}

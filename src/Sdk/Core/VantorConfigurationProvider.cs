namespace Vantor.SDK;

/// <summary>The settings and functions that the game provides for the SDK.</summary>
public abstract partial class VantorConfigurationProvider(string gameId)
{
    /// <summary>Id of the game. Its fifth and sixth digits stand for the game's language.</summary>
    public string GameId => gameId;

    /// <summary>Key for signing requests and decrypting the app configuration; empty to use the key in the packaged configuration file.</summary>
    public virtual string SecretKey => "";

    /// <summary>The component on which the SDK's timers run.</summary>
    public abstract VantorBehaviour Behaviour { get; }

    /// <summary>What phones have and desktops lack, such as push messages. This default does nothing.</summary>
    public virtual Phone Phone { get; } = new();

    /// <summary>Addresses of the API gateways, in the order in which they are tried.</summary>
    public abstract IReadOnlyList<string> ServiceAddresses { get; }

    /// <summary>
    /// Addresses of the app configuration, in the order in which they are tried. {0} stands for the first of <see cref="Domains"/>. The first server also
    /// provides the link to the app store in which players can rate the game.
    /// </summary>
    public abstract IReadOnlyList<string> ConfigAddresses { get; }

    /// <summary>
    /// The publisher's domains. The first is the main domain. The last is for real-name checks, which prove a player's identity and age. Addresses in
    /// downloaded documents must belong to one of these domains.
    /// </summary>
    public abstract IReadOnlyList<string> Domains { get; }

    /// <summary>Host names of public time servers.</summary>
    public abstract IReadOnlyList<string> TimeServers { get; }

    /// <summary>Base address of the servers for statistics events; empty if no events are sent.</summary>
    public virtual string EventServer => "";

    /// <summary>The credentials for <see cref="EventServer"/> until the app configuration is loaded: "key id;key;region;stream". Never logged.</summary>
    public virtual string EventKey => "";

    /// <summary>Key for signing incident reports. Never logged.</summary>
    public virtual string ReportKey => "";

    /// <summary>Returns the address of the website with the forum and the help desk; empty if there is none.</summary>
    /// <param name="edition">The region, such as "EU", or the brand (<see cref="Family"/>) that the website is for. Empty for the default one.</param>
    public virtual string GetWebsite(string edition) => "";

    /// <summary>The game's version as players see it, such as "1.0.4".</summary>
    public abstract string AppVersionName { get; }

    /// <summary>The game's version as reported to the servers; 0 if it is unknown.</summary>
    public abstract int AppVersionCode { get; }

    public abstract string PackageName { get; }

    /// <summary>Asks the player a question, or shows a message. Returns whether the player has confirmed.</summary>
    /// <param name="cancel">Caption of the second button; empty for a message, which has only one.</param>
    public abstract Task<bool> Ask(string title, string message, string confirm, string cancel);

    /// <summary>Shows or hides an indicator that the game is busy.</summary>
    public abstract void ShowBusy(bool isBusy);

    /// <summary>Opens one of the SDK's own screens, which is made from a skin.</summary>
    public abstract T ShowScreen<T>(string skin) where T : VantorScreen, new();

    /// <summary>Closes one of the SDK's own screens.</summary>
    public abstract void HideScreen(VantorScreen screen);

    /// <summary>
    /// Asks the player to sign in with a passport account (an account of the publisher). Returns the account's token; null if the player cancels.
    /// </summary>
    public abstract Task<string?> AskForPassport();

    /// <summary>Asks the player to sign in with Apple. The result is null if the device can't do that, or if the player cancels.</summary>
    public virtual Task<VantorAppleAccountAuthorizationProfile?> AskForApple() => Task.FromResult<VantorAppleAccountAuthorizationProfile?>(null);
}

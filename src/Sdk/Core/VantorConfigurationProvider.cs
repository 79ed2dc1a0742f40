namespace Vantor.SDK;

/// <summary>What only the game can tell the SDK, and do for it.</summary>
public abstract class VantorConfigurationProvider(string gameId)
{
    /// <summary>Its fifth and sixth digit say in which language the game is played.</summary>
    public string GameId => gameId;

    /// <summary>Signs requests. Empty for the one of the packaged document.</summary>
    public virtual string SecretKey => "";

    public abstract VantorBehaviour Behaviour { get; }

    public virtual Phone Phone { get; } = new();

    /// <summary>The maker's gateways, the first one first.</summary>
    public abstract IReadOnlyList<string> ServiceAddresses { get; }

    /// <summary>
    /// Where the app configuration is to be had, the first one first, and which stores sell the game. {0} stands for the first of
    /// <see cref="Domains"/>.
    /// </summary>
    public abstract IReadOnlyList<string> ConfigAddresses { get; }

    /// <summary>The maker's own, the main one first, and the one for players' papers last. Addresses that come over the line must be below them.</summary>
    public abstract IReadOnlyList<string> Domains { get; }

    /// <summary>Public time servers, by host name.</summary>
    public abstract IReadOnlyList<string> TimeServers { get; }

    /// <summary>In front of an event stream's region and name. Without it events go nowhere.</summary>
    public virtual string EventServer => "";

    /// <summary>Access to the event stream that is used before there is an app configuration: "key's name;key;region;stream". Never logged.</summary>
    public virtual string EventKey => "";

    /// <summary>Signs reports of incidents. Never logged.</summary>
    public virtual string ReportKey => "";

    /// <summary>Where forum and help desk are.</summary>
    /// <param name="owner">A region, or a brand that has its own there. Empty for the portal of all others, and of those who have none.</param>
    public virtual string GetPagesServer(string owner) => "";

    public abstract string AppVersionName { get; }

    public abstract int AppVersionCode { get; }

    public abstract string PackageName { get; }

    /// <summary>Null before he is in, like the next.</summary>
    public virtual VantorGameCharacter? GameCharacter => null;

    public virtual VantorGameServer? GameServer => null;

    /// <summary>Asks the player something.</summary>
    /// <param name="cancel">Empty for what is only to be read.</param>
    /// <returns>Whether he agrees.</returns>
    public abstract Task<bool> Ask(string title, string message, string confirm, string cancel);

    /// <summary>The question is taken away without an answer: its task is cancelled. Nothing if none is asked.</summary>
    public abstract void StopAsking();

    /// <summary>The player sees that something takes its time.</summary>
    public abstract void ShowBusy(bool isBusy);

    /// <summary>Makes one of the SDK's own screens from a skin.</summary>
    public abstract T ShowScreen<T>(string skin) where T : VantorScreen, new();

    /// <summary>Takes it away again.</summary>
    public abstract void HideScreen(VantorScreen screen);

    /// <summary>Lets the player sign in with his passport account, where the device has no way of its own.</summary>
    /// <returns>The token of his account, or null if he thinks better of it.</returns>
    public abstract Task<string?> AskForPassport();

    /// <summary>Lets the player sign in with Apple. Null where the device can't, and if he thinks better of it.</summary>
    public virtual Task<VantorAppleAccountAuthorizationProfile?> AskForApple() => Task.FromResult<VantorAppleAccountAuthorizationProfile?>(null);
}

namespace Vantor.SDK;

/// <summary>The SDK's configuration. There is a single instance, which is updated in place.</summary>
internal sealed class VantorConfiguration
{
    /// <summary>The settings and functions that the game provides. Throws an exception until the SDK is configured.</summary>
    public VantorConfigurationProvider Game
    {
        get => field ?? throw new InvalidOperationException("the SDK must be configured before it is used");
        set;
    }

    public string GameId => Game.GameId;

    /// <summary>Key for signing requests and decrypting the app configuration. Never logged.</summary>
    public string SecretKey { get; set; } = "";

    /// <summary>The brand under which the game is published.</summary>
    public Family Family { get; set; }

    /// <summary>The data centre in which the game's servers run.</summary>
    public IDC RegionalDataCenter { get; set; }

    /// <summary>Whether the game runs in mainland China, where players must verify their real names.</summary>
    public bool InMainlandChina { get; set; }

    /// <summary>The service that sends push messages.</summary>
    public VantorRemoteNotificationServicePlanEnumeration RemoteNotificationServicePlanEnumeration { get; set; }

    /// <summary>Whether to identify devices by a generated id instead of a hardware id. A desktop always uses a generated id.</summary>
    public bool UseUUIDForcefully { get; set; }

    /// <summary>Not used.</summary>
    public bool IsAutoBind { get; set; }

    /// <summary>Marks builds for an app store's reviewers; empty in all other builds.</summary>
    public string WalletId { get; set; } = "";

    /// <summary>Whether the player is a reviewer of an app store.</summary>
    public bool InComplianceReview => WalletId != "";

    /// <summary>Key that obfuscates the stored session. It must stay the same in every version, or players lose their sessions.</summary>
    public string StoreKey { get; set; } = "";

    public ISDKVersion Version { get; set; } = new VersionForPreRelease("");
}

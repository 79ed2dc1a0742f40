namespace Vantor.SDK;

/// <summary>The SDK's configuration. There is a single instance, which is updated in place.</summary>
internal sealed class VantorConfiguration
{
    public VantorConfigurationProvider Game
    {
        get => field ?? throw new InvalidOperationException("the SDK must be configured before it is used");
        set;
    }

    public string GameId => Game.GameId;

    /// <summary>Key for signing requests. Never logged.</summary>
    public string SecretKey { get; set; } = "";

    /// <summary>The brand under which the game is published.</summary>
    public Family Family { get; set; }

    public IDC RegionalDataCenter { get; set; }

    /// <summary>Whether the game runs in mainland China, where players must verify their real names.</summary>
    public bool InMainlandChina { get; set; }

    public VantorRemoteNotificationServicePlanEnumeration RemoteNotificationServicePlanEnumeration { get; set; }

    /// <summary>Whether to identify devices by a generated id instead of a hardware id. A desktop always uses a generated id.</summary>
    public bool UseUUIDForcefully { get; set; }

    /// <summary>Not used.</summary>
    public bool IsAutoBind { get; set; }

    /// <summary>Id of the wallet for a store's reviewers; empty for normal players.</summary>
    public string WalletId { get; set; } = "";

    public bool InComplianceReview => WalletId != "";

    /// <summary>Key that obfuscates the stored session. It must stay the same in every release, or players lose their sessions.</summary>
    public string StoreKey { get; set; } = "";

    public ISDKVersion Version { get; set; } = new VersionForPreRelease("");
}

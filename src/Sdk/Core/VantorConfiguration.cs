namespace Vantor.SDK;

/// <summary>How the SDK is set up. There is one, which stays the same object when it is filled anew.</summary>
internal sealed class VantorConfiguration
{
    public VantorConfigurationProvider Game
    {
        get => field ?? throw new InvalidOperationException("the SDK is configured before it is used");
        set;
    }

    public string GameId => Game.GameId;

    /// <summary>Never logged.</summary>
    public string SecretKey { get; set; } = "";

    public Family Family { get; set; }

    public IDC RegionalDataCenter { get; set; }

    /// <summary>There players must have shown who they are.</summary>
    public bool InMainlandChina { get; set; }

    public VantorRemoteNotificationServicePlanEnumeration RemoteNotificationServicePlanEnumeration { get; set; }

    /// <summary>Devices are known by an id that was made up, and not by one that belongs to their parts. A desktop has no other.</summary>
    public bool UseUUIDForcefully { get; set; }

    public bool IsAutoBind { get; set; }

    /// <summary>The wallet that a store's reviewers use. Empty for players.</summary>
    public string WalletId { get; set; } = "";

    public bool InComplianceReview => WalletId != "";

    /// <summary>Scrambles the stored session. The same in every release, or players would lose theirs.</summary>
    public string StoreKey { get; set; } = "";

    public ISDKVersion Version { get; set; } = new VersionForPreRelease("");
}

namespace Vantor.SDK;

/// <summary>The main app configuration, which also contains settings for the SDK.</summary>
public abstract class VantorPrimaryAppConf : VantorAppConf
{
    /// <summary>The SDK's own settings as JSON text. Never logged or saved, because it may contain keys.</summary>
    public string MetaData { get; internal set; } = "";

    /// <summary>Flags that the publisher can set for the game. The SDK itself doesn't use them.</summary>
    public int GameFlags { get; private protected set; }

    public VantorGameMaintenance Maintenance { get; private protected set; } = new();

    public VantorAppRatingMode AppRatingMode { get; private protected set; }

    /// <summary>
    /// The mode for asking players to sign agreements: "asap" or "kindly"; empty if the configuration is empty.
    /// <see cref="VantorAgreementSigningUI.InformIfMatch"/> shows agreements only if it is called with this mode.
    /// </summary>
    public string InformType { get; private protected set; } = "asap";
}

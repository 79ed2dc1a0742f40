namespace Vantor.SDK;

/// <summary>The one with which the game starts: the SDK reads some of it, too.</summary>
public abstract class VantorPrimaryAppConf : VantorAppConf
{
    /// <summary>The SDK's own settings, a JSON text. May hold keys, so it is neither logged nor kept.</summary>
    public string MetaData { get; internal set; } = "";

    public int GameFlags { get; private protected set; }

    public VantorGameMaintenance Maintenance { get; private protected set; } = new();

    public VantorAppRatingMode AppRatingMode { get; private protected set; }

    /// <summary>"asap", or the name of a gentler way to ask for the player's consent, as it stands there. Empty if the document is.</summary>
    public string InformType { get; private protected set; } = "asap";
}

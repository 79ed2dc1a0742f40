namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AssetBundlePath
{
    /// <summary>The folder in the player's data to which developer tools export tables.</summary>
    public const string ABResourcesSrcPath = "ABResources";
}

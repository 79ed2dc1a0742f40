namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AssetBundlePath
{
    /// <summary>The folder in the player's data to which developer tools export tables.</summary>
    public const string ABResourcesSrcPath = "ABResources";
}

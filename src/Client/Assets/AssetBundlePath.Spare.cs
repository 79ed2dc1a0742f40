namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AssetBundlePath
{
    /// <summary>The folder of the assets before they are packed into bundles.</summary>
    public const string ABResourcesSrcPath = "ABResources";
}

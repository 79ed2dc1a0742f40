namespace Vantor.ABManager;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AssetBundlePath
{
    /// <summary>The folder in which assets lie before they are packed.</summary>
    public const string ABResourcesSrcPath = "ABResources";
}

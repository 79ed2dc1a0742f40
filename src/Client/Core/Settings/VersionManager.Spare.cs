namespace Vantor.Tools;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class VersionManager
{
    public static string BundleVersion => BuildSettings.Get("BundleVersion");

    /// <summary>The key of the service that records which advert has led to an installation.</summary>
    public static string AF_DEV_KEY => BuildSettings.Get("AF_DEV_KEY");

    /// <summary>The game's id at the service that records which advert has led to an installation.</summary>
    public static string AF_APP_IOS_ID => ApplicationIdentifier;

    /// <summary>This setting has no effect.</summary>
    public static string APKExp => BuildSettings.Get("APKExp");

    /// <summary>This setting has no effect.</summary>
    public static string GuideEnable => BuildSettings.Get("GuideEnable");
}

namespace Vantor.Tools;

/// <content>Ready for use, called by nothing yet.</content>
public static partial class VersionManager
{
    public static string AF_DEV_KEY => BuildSettings.Get("AF_DEV_KEY");
}

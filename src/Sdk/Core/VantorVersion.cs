namespace Vantor.SDK;

/// <summary>Reads the SDK's version from a text that is packaged with the game.</summary>
internal static class VantorVersion
{
    public static ISDKVersion Load()
    {
        var text = Resources.Load<TextAsset>("Version");
        return Read(text == null ? "" : text.Text.Trim());
    }

    public static ISDKVersion Read(string text) => IsPreRelease(text) ? new VersionForPreRelease(text) : new VersionForRelease(text);

    private static bool IsPreRelease(string text) => text.Contains("alpha") || text.Contains("beta");
}

namespace Vantor.SDK;

/// <summary>The version of a pre-release, such as "2.0.0-beta.1". All three methods return it unchanged.</summary>
internal sealed class VersionForPreRelease(string version) : ISDKVersion
{
    public string GenerateCodebase() => version;

    public string GenerateProduct() => version;

    public string GenerateUA() => version;
}

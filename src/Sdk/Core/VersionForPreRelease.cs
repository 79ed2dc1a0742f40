namespace Vantor.SDK;

/// <summary>"2.0.0-beta.1" says everything by itself.</summary>
internal sealed class VersionForPreRelease(string version) : ISDKVersion
{
    public string GenerateCodebase() => version;

    public string GenerateProduct() => version;

    public string GenerateUA() => version;
}

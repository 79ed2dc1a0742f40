namespace Vantor.Sys;

/// <summary>Which package is the newest. Nothing goes by it: <see cref="Vantor_ForcedUpdate"/> and <see cref="Vantor_PathUpdata"/> tell what players need.</summary>
public sealed class Vantor_VersionUpdate
{
    public string? pathVersion;
    public string? packageBuild;
    public string? packageVersion;
    public string? packageHashfield;
}

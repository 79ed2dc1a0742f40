namespace Vantor.Sys;

public sealed class Vantor_PathUpdata
{
    /// <summary>Who has an older app is told of the newer one.</summary>
    public string packageVersion = "";

    /// <summary>Nothing goes by the rest.</summary>
    public string? pathVersion;

    public string? packageBuild;
    public string? packageHashfield;
}

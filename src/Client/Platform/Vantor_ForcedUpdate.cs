namespace Vantor.Sys;

public sealed class Vantor_ForcedUpdate
{
    /// <summary>Who has an older app can't play.</summary>
    public string packageVersion = "";

    /// <summary>Nothing goes by the build and its address.</summary>
    public string? packageBuild;

    public string? updateUrl;
}

namespace Vantor.Sys;

public sealed class Vantor_PathUpdata
{
    /// <summary>Latest version of the app. Players with an older one are told about it, but can go on playing.</summary>
    public string packageVersion = "";

    /// <summary>Has no effect, like the two members below.</summary>
    public string? pathVersion;

    public string? packageBuild;
    public string? packageHashfield;
}

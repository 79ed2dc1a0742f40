namespace Vantor.Sys;

public sealed class Vantor_ForcedUpdate
{
    /// <summary>Oldest version of the app that can be played.</summary>
    public string packageVersion = "";

    /// <summary>Has no effect, like <see cref="updateUrl"/>.</summary>
    public string? packageBuild;

    public string? updateUrl;
}

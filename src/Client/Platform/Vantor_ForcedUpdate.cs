namespace Vantor.Sys;

/// <summary>The app configuration's section about updates that players must install.</summary>
public sealed class Vantor_ForcedUpdate
{
    /// <summary>Oldest version of the game that can be played.</summary>
    public string packageVersion = "";

    /// <summary>Not used.</summary>
    public string? packageBuild;

    /// <summary>Not used.</summary>
    public string? updateUrl;
}

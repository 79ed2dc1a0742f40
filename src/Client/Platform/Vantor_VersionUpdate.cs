namespace Vantor.Sys;

/// <summary>
/// The app configuration's section about the newest version of the game. Has no effect: <see cref="Vantor_ForcedUpdate"/> and
/// <see cref="Vantor_PathUpdata"/> decide about updates.
/// </summary>
public sealed class Vantor_VersionUpdate
{
    /// <summary>Not used. Probably the version of a patch, with a misspelt name.</summary>
    public string? pathVersion;

    public string? packageBuild;
    public string? packageVersion;
    public string? packageHashfield;
}

namespace Vantor.Sys;

/// <summary>The section "PathUpdata" of the app configuration, about updates that players can skip.</summary>
public sealed class Vantor_PathUpdata
{
    /// <summary>Latest version of the game. Players with an older version can go on playing.</summary>
    public string packageVersion = "";

    /// <summary>Not used.</summary>
    public string? pathVersion;

    /// <summary>Not used.</summary>
    public string? packageBuild;

    /// <summary>Not used.</summary>
    public string? packageHashfield;
}

namespace Vantor.Sys;

/// <summary>The announced maintenance, and the addresses for updates.</summary>
public sealed class Vantor_UpdateInfo
{
    /// <summary>The period of the maintenance, and whether it is announced.</summary>
    public Vantor_isMaintain isMaintain = new();

    /// <summary>A period without service, like a maintenance. Unlike <see cref="isMaintain"/>, it isn't announced before it begins.</summary>
    public Vantor_finalized finalized = new();

    /// <summary>Accounts that can play during maintenance, separated by "|".</summary>
    public string whiteList = "";

    /// <summary>The compensation for a maintenance, as the notice describes it.</summary>
    public string maintainRewardNum = "";

    /// <summary>The page where players get a new version of the game; empty if there is none.</summary>
    public string googleUrl = "";

    /// <summary>Not used.</summary>
    public string? appleUrl;

    /// <summary>Not used.</summary>
    public string? bundleURL;

    /// <summary>The page where players get a new version of the game; empty if there is none.</summary>
    public string GetUpdateUrl => googleUrl;
}

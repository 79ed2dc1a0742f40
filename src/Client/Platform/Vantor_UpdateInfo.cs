namespace Vantor.Sys;

/// <summary>The announced maintenance, and where updates are to be had.</summary>
public sealed class Vantor_UpdateInfo
{
    public Vantor_isMaintain isMaintain = new();
    public Vantor_finalized finalized = new();

    /// <summary>Who may play during maintenance: accounts with a "|" in between.</summary>
    public string whiteList = "";

    /// <summary>What players get for the wait, as the notice puts it.</summary>
    public string maintainRewardNum = "";

    public string googleUrl = "";

    /// <summary>For Apple's devices, which nothing asks for yet; nor for the next.</summary>
    public string? appleUrl;

    public string? bundleURL;

    public string GetUpdateUrl => googleUrl;
}

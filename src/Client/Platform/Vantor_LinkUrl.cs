namespace Vantor.Sys;

/// <summary>The app configuration's section with the addresses of web pages.</summary>
public sealed class Vantor_LinkUrl
{
    /// <summary>Address of the game's news page; empty if there is none.</summary>
    public string mediaUrl = "";

    /// <summary>Address of the page with advice for players; empty if there is none. "#gameid#" is replaced by the game's id.</summary>
    public string gameGuideUrl = "";
}

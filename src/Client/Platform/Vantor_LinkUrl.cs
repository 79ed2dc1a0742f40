namespace Vantor.Sys;

public sealed class Vantor_LinkUrl
{
    /// <summary>The game's page for news.</summary>
    public string mediaUrl = "";

    /// <summary>The game's guide. "#gameid#" in it stands for the game's id.</summary>
    public string gameGuideUrl = "";
}

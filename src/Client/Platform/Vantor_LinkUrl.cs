namespace Vantor.Sys;

public sealed class Vantor_LinkUrl
{
    /// <summary>The game's page for news.</summary>
    public string mediaUrl = "";
}

namespace Vantor.SDK;

/// <summary>The app configuration for all players of a game: a document, which the game reads itself, and a header that describes it.</summary>
public abstract class VantorAppConf
{
    private protected VantorAppConf()
    {
    }

    /// <summary>Number of the document; 0 if the header has none.</summary>
    public int Id { get; private protected set; }

    /// <summary>When the document was last changed, as text from its header.</summary>
    public string UpdateAt { get; private protected set; } = "";

    /// <summary>The document, a JSON text.</summary>
    public string RawString { get; private protected set; } = "";

    /// <summary>The header that describes the document, as text.</summary>
    public string Headers { get; private protected set; } = "";

    /// <summary>The device's IP address, as the server sees it. Empty if it is unknown, as in a saved copy.</summary>
    public string ClientIP { get; internal set; } = "";

    /// <summary>The server that sent the document; empty if it is unknown, as in a saved copy.</summary>
    public string Node { get; private protected set; } = "";

    /// <summary>Version of the service's protocol; empty for a saved copy.</summary>
    public string ProtocolNumber { get; private protected set; } = "";

    /// <summary>Where the document comes from. A saved copy keeps the value of the download.</summary>
    public VantorAppSource Source { get; private protected set; }

    /// <summary>The server's time at the download; null for a saved copy, and if the server hasn't sent it.</summary>
    public VantorEasternStandardTime? EasternStandardTime { get; internal set; }

    /// <summary>When a saved copy was downloaded, in seconds since 1970; 0 if this isn't a copy.</summary>
    public long BackupsTimeStamp { get; private protected set; }
}

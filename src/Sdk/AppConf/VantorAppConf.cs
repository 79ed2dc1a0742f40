namespace Vantor.SDK;

/// <summary>What the maker sets for all players of a game: a document, which the game reads itself, and a header that describes it.</summary>
public abstract class VantorAppConf
{
    private protected VantorAppConf()
    {
    }

    public int Id { get; private protected set; }

    public string UpdateAt { get; private protected set; } = "";

    /// <summary>The document, a JSON text.</summary>
    public string RawString { get; private protected set; } = "";

    public string Headers { get; private protected set; } = "";

    /// <summary>The device's address, as the server sees it. Like the next two, it is known of a fresh one only.</summary>
    public string ClientIP { get; internal set; } = "";

    public string Node { get; private protected set; } = "";

    public string ProtocolNumber { get; private protected set; } = "";

    public VantorAppSource Source { get; private protected set; }

    /// <summary>The server's time when it came. Null for a copy, and if the server didn't tell.</summary>
    public VantorEasternStandardTime? EasternStandardTime { get; internal set; }

    /// <summary>When a copy came, in Unix seconds; 0 for a fresh one.</summary>
    public long BackupsTimeStamp { get; private protected set; }
}

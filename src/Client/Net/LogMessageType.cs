namespace Vantor.Net;

/// <summary>The type of a record for the log server.</summary>
public enum LogMessageType : short
{
    /// <summary>Contains the id of the player whose log begins.</summary>
    LMT_INIT = 0,
    /// <summary>Deletes the player's earlier records.</summary>
    LMT_CLEAR = 1,
    LMT_ADD = 2,
}

namespace Vantor.Net;

/// <summary>What a record says to the log server.</summary>
public enum LogMessageType : short
{
    /// <summary>Whose log this is.</summary>
    LMT_INIT = 0,
    /// <summary>His earlier entries can go.</summary>
    LMT_CLEAR = 1,
    LMT_ADD = 2,
}

namespace Vantor.SDK;

/// <summary>The failure of a request.</summary>
/// <param name="error">One of the constants of this class.</param>
/// <param name="status">Status of the answer; 0 if there is none.</param>
internal sealed class HTTPException(int error, string message, int status = 0, Exception? cause = null) : Exception(message, cause)
{
    // The values of Error.
    /// <summary>The request has no address.</summary>
    public const int NoDomain = 900;

    /// <summary>The address neither uses https nor is on this device, so the request wasn't sent.</summary>
    public const int NotSafe = 901;

    /// <summary>The answer can't be read.</summary>
    public const int Unreadable = 902;

    /// <summary>The method isn't GET or POST.</summary>
    public const int Unsupported = 903;

    /// <summary>The request couldn't be prepared, because of a fault in the program.</summary>
    public const int Unexpected = 904;

    /// <summary>The server can't be reached, or the connection broke.</summary>
    public const int NetworkError = 905;

    /// <summary>The server has answered with a status that means an error.</summary>
    public const int ServerError = 906;

    /// <summary>What has failed: one of the constants of this class.</summary>
    public int Error => error;

    /// <summary>Status of the answer; 0 if there is none.</summary>
    public int Status => status;

    /// <summary>Whether the request should be sent to another server.</summary>
    public bool IsNeedRetry => error is NoDomain or NotSafe or Unreadable or NetworkError;
}

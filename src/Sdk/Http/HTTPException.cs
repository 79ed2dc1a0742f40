namespace Vantor.SDK;

/// <summary>The failure of a request.</summary>
/// <param name="status">Status of the response; 0 if there is none.</param>
internal sealed class HTTPException(int error, string message, int status = 0, Exception? cause = null) : Exception(message, cause)
{
    // The values of Error.
    public const int NoDomain = 900;
    public const int NotSafe = 901;
    public const int Unreadable = 902;
    public const int Unsupported = 903;
    public const int Unexpected = 904;
    public const int NetworkError = 905;
    public const int ServerError = 906;

    public int Error => error;

    public int Status => status;

    /// <summary>Whether the request should be sent to another server.</summary>
    public bool IsNeedRetry => error is NoDomain or NotSafe or Unreadable or NetworkError;
}

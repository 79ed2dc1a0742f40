namespace Vantor.SDK;

/// <summary>A request that came to nothing.</summary>
/// <param name="status">The server's, or 0.</param>
internal sealed class HTTPException(int error, string message, int status = 0, Exception? cause = null) : Exception(message, cause)
{
    public const int NoDomain = 900;
    public const int NotSafe = 901;
    public const int Unreadable = 902;
    public const int Unsupported = 903;
    public const int Unexpected = 904;
    public const int NetworkError = 905;
    public const int ServerError = 906;

    public int Error => error;

    public int Status => status;

    /// <summary>Another server may do better.</summary>
    public bool IsNeedRetry => error is NoDomain or NotSafe or Unreadable or NetworkError;
}

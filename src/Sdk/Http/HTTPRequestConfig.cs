namespace Vantor.SDK;

/// <summary>
/// Time limits of a request in milliseconds, and whether it is repeated after a failure. It is repeated once in all, not once for each server that is tried.
/// </summary>
internal sealed record HTTPRequestConfig(int ConnectTimeOut = 15_000, int ReadTimeOut = 15_000, bool ShouldRetry = true)
{
    /// <summary>Time limit for the whole request, in seconds.</summary>
    public int Seconds => (ConnectTimeOut + ReadTimeOut) / 1000;
}

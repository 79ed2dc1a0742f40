namespace Vantor.SDK;

/// <summary>Time limits of a request in milliseconds, and whether the request is repeated once after a failure.</summary>
internal sealed record HTTPRequestConfig(int ConnectTimeOut = 15_000, int ReadTimeOut = 15_000, bool ShouldRetry = true)
{
    /// <summary>Seconds that the whole request may take. Only the sum of the two time limits counts.</summary>
    public int TimeoutSeconds => (ConnectTimeOut + ReadTimeOut) / 1000;
}

namespace Vantor.SDK;

/// <summary>How long a request may take, in milliseconds, and whether it is sent once more after a failure, whichever server it goes to.</summary>
internal sealed record HTTPRequestConfig(int ConnectTimeOut = 15_000, int ReadTimeOut = 15_000, bool ShouldRetry = true)
{
    /// <summary>For the whole exchange.</summary>
    public int Seconds => (ConnectTimeOut + ReadTimeOut) / 1000;
}

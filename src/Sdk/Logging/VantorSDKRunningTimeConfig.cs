namespace Vantor.SDK;

public static class VantorSDKRunningTimeConfig
{
    /// <summary>Whether the SDK tells what it does, and not only what went wrong.</summary>
    public static bool ENABLE_LOG { get; set; }
}

namespace Vantor.SDK;

public static class VantorSDKRunningTimeConfig
{
    /// <summary>Whether the SDK writes a log.</summary>
    public static bool ENABLE_LOG { get; set; } = true;
}

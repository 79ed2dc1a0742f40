namespace Vantor.SDK;

public static class VantorSDKRunningTimeConfig
{
    /// <summary>Whether the SDK tells anything at all.</summary>
    public static bool ENABLE_LOG { get; set; } = true;
}

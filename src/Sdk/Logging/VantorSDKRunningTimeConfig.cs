namespace Vantor.SDK;

/// <summary>Settings of the SDK that can be changed while it runs.</summary>
public static class VantorSDKRunningTimeConfig
{
    /// <summary>Whether the SDK writes a log.</summary>
    public static bool ENABLE_LOG { get; set; } = true;
}

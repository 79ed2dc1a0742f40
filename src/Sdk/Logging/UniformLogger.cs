namespace Vantor.SDK;

/// <summary>The SDK's lines in the engine's log, without anybody's secrets. May be called on any thread.</summary>
public static class UniformLogger
{
    /// <summary>Written only while <see cref="VantorSDKRunningTimeConfig.ENABLE_LOG"/> is on.</summary>
    public static void Info(string tag, string message)
    {
        if (VantorSDKRunningTimeConfig.ENABLE_LOG)
        {
            Log.Info(Format(tag, message));
        }
    }

    public static void Warn(string tag, string message) => Log.Warning(Format(tag, message));

    private static string Format(string tag, string message) => $"##{tag}##{SensitiveHelper.Process(message)}";
}

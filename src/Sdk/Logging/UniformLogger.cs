namespace Vantor.SDK;

/// <summary>
/// The SDK's log, from which secrets are removed. Can be called on any thread. Writes nothing while
/// <see cref="VantorSDKRunningTimeConfig.ENABLE_LOG"/> is false.
/// </summary>
public static class UniformLogger
{
    private static readonly AbstractLogWriter[] _writers = [new DebugWriter(), new PlatformWriter()];

    /// <summary>Logs an interpolated text ($"…"). The text is only built if messages of the level Info are logged.</summary>
    public static void Info(string tag, ref InfoLine message)
    {
        if (message.IsEnabled)
        {
            Write(Priority.Info, tag, message.ToStringAndClear());
        }
    }

    public static void Info(string tag, string message) => Write(Priority.Info, tag, message);

    public static void Warn(string tag, string message) => Write(Priority.Warn, tag, message);

    public static void Error(string tag, string message) => Write(Priority.Error, tag, message);

    public static void Exception(string tag, string message, Exception exception) => Write(Priority.Exception, tag, message, $"{exception}");

    internal static bool IsLoggable(Priority priority)
    {
        foreach (var writer in VantorSDKRunningTimeConfig.ENABLE_LOG ? _writers : [])
        {
            if (writer.IsLoggable(priority))
            {
                return true;
            }
        }
        return false;
    }

    private static void Write(Priority priority, string tag, string message, string trace = "")
    {
        if (!IsLoggable(priority))
        {
            return;
        }
        (message, trace) = (SensitiveHelper.Process(message), SensitiveHelper.Process(trace));
        foreach (var writer in _writers)
        {
            if (writer.IsLoggable(priority))
            {
                writer.Write(priority, tag, message, trace);
            }
        }
    }
}

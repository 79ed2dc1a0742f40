namespace Vantor.Sys;

/// <summary>Writes detailed log messages, but only while <see cref="alwaysShow"/> is set. Its warnings and errors also report ordinary events.</summary>
public static class Loger
{
    /// <summary>Whether detailed messages are written.</summary>
    public static bool alwaysShow;

    /// <summary>The same value as <see cref="alwaysShow"/>, for reading.</summary>
    public static bool showLog => alwaysShow;

    /// <summary>Writes a message, but only while <see cref="alwaysShow"/> is set.</summary>
    public static void Log(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Info(string.Format(format, arguments));
        }
    }

    /// <summary>Writes a warning, but only while <see cref="alwaysShow"/> is set.</summary>
    public static void LogWarning(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Warning(string.Format(format, arguments));
        }
    }

    /// <summary>Writes an error, but only while <see cref="alwaysShow"/> is set.</summary>
    public static void LogError(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Error(string.Format(format, arguments));
        }
    }
}

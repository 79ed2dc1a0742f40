namespace Vantor.Sys;

/// <summary>Writes detailed log messages, but only while <see cref="alwaysShow"/> is set.</summary>
public static class Loger
{
    /// <summary>Whether detailed messages are written.</summary>
    public static bool alwaysShow;

    /// <summary>The same value as <see cref="alwaysShow"/>, for reading.</summary>
    public static bool showLog => alwaysShow;

    public static void Log(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Info(string.Format(format, arguments));
        }
    }

    public static void LogWarning(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Warning(string.Format(format, arguments));
        }
    }

    public static void LogError(string format, params object[] arguments)
    {
        if (showLog)
        {
            Engine.Log.Error(string.Format(format, arguments));
        }
    }
}

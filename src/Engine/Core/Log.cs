namespace Vantor.Engine;

/// <summary>The importance of a log message.</summary>
public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The engine's log. Writes entries to the console, and passes them to the events' handlers.</summary>
public static class Log
{
    /// <summary>Whether entries are written to the console.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Raised for every entry, even while the console is turned off. Can be raised on any thread.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Raised for warnings and errors only, even while the console is turned off. Can be raised on any thread.</summary>
    public static event Action<LogLevel, string>? ProblemLogged;

    /// <summary>Whether entries of this level reach the console or a handler. Check it before building a long message.</summary>
    public static bool IsLogged(LogLevel level) => Enabled || Written != null || (level != LogLevel.Info && ProblemLogged != null);

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>Logs an exception; <paramref name="source"/> says where it occurred, such as in which hook or asset.</summary>
    public static void Error(Exception error, string source) => Write(LogLevel.Error, $"{source}: {error}");

    private static void Write(LogLevel level, string message)
    {
        Written?.Invoke(level, message);
        if (level != LogLevel.Info)
        {
            ProblemLogged?.Invoke(level, message);
        }
        if (Enabled)
        {
            (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(message);
        }
    }
}

namespace Vantor.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>The engine's log: one line an entry, to the console and to whoever listens. Can be switched off as a whole.</summary>
public static class Log
{
    public static bool Enabled { get; set; } = true;

    /// <summary>Hears every line, also while the console is switched off. May be called on any thread.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Hears warnings and errors only, otherwise like <see cref="Written"/>.</summary>
    public static event Action<LogLevel, string>? Troubled;

    /// <summary>Whether a line of this level would be read by anybody. Who has much to tell asks first.</summary>
    public static bool IsRead(LogLevel level) => Enabled || Written != null || (level != LogLevel.Info && Troubled != null);

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>An error that ended one hook, task or event; <paramref name="place"/> says which.</summary>
    public static void Error(Exception error, string place) => Write(LogLevel.Error, $"{place}: {error}");

    private static void Write(LogLevel level, string message)
    {
        Written?.Invoke(level, message);
        if (level != LogLevel.Info)
        {
            Troubled?.Invoke(level, message);
        }
        if (Enabled)
        {
            (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(message);
        }
    }
}

namespace Vantor.SDK;

/// <summary>Writes to the engine's log.</summary>
internal sealed class DebugWriter : AbstractLogWriter
{
    public override bool IsLoggable(Priority priority) => Log.IsLogged(LevelOf(priority));

    public override void Write(Priority priority, string tag, string message, string trace)
    {
        var line = FormatMessage(tag, trace == "" ? message : $"{message} : {trace}");
        switch (LevelOf(priority))
        {
            case LogLevel.Info:
                Log.Info(line);
                break;
            case LogLevel.Warning:
                Log.Warning(line);
                break;
            default:
                Log.Error(line);
                break;
        }
    }

    private static string FormatMessage(string tag, string message) => $"##{tag}##{message}";

    private static LogLevel LevelOf(Priority priority) => priority switch { Priority.Info => LogLevel.Info, Priority.Warn => LogLevel.Warning, _ => LogLevel.Error };
}

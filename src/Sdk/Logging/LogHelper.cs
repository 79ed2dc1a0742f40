namespace Vantor.SDK;

/// <summary>
/// Writes the SDK's log to files, as long as the app configuration allows it. Can be called on any thread, and writes in the background.
/// </summary>
internal static class LogHelper
{
    private static readonly Lock _lock = new();

    private static volatile GrowingFile? _file;
    private static Task _writing = Task.CompletedTask;

    public static string LogFileDir => Path.Combine(Folders.Data, "sdk-log");

    /// <summary>Folder in which the log files are packed for sending.</summary>
    public static string LogFileTmpDir => Path.Combine(Folders.Data, "sdk-log-tmp");

    /// <summary>Whether the log files are written.</summary>
    public static bool IsOn => _file != null;

    /// <summary>Turns the log files on or off.</summary>
    public static void AddLogAdapter(bool isValid) =>
        _file = isValid ? new(Path.Combine(LogFileDir, "sdk.log"), Path.Combine(LogFileDir, "earlier.log")) : null;

    /// <summary>Logs information.</summary>
    public static void Basic(string module, string content) => Write('I', module, content);

    /// <summary>Logs a warning.</summary>
    public static void Important(string module, string content) => Write('W', module, content);

    /// <summary>Logs an error.</summary>
    public static void Crucial(string module, string content) => Write('E', module, content);

    /// <summary>Returns a task that ends when all entries so far are written.</summary>
    public static Task Flush()
    {
        lock (_lock)
        {
            return _writing;
        }
    }

    private static void Write(char level, string module, string content)
    {
        if (_file is not { } file)
        {
            return;
        }
        var entry = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level} {module}: {content}\n";
        lock (_lock)
        {
            _writing = _writing.ContinueWith(_ => file.Append(entry), TaskScheduler.Default);
        }
    }
}

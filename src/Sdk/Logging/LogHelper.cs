namespace Vantor.SDK;

/// <summary>
/// Keeps the SDK's lines in files, as long as the app configuration wants it. They stay on the device unless it names their player.
/// Lines may come on any thread; the disk never holds one up.
/// </summary>
internal static class LogHelper
{
    private static readonly Lock _turn = new();

    private static volatile GrowingFile? _file;
    private static Task _writing = Task.CompletedTask;

    public static string LogFileDir => Path.Combine(Folders.Data, "sdk-log");

    /// <summary>Where they are packed to be sent.</summary>
    public static string LogFileTmpDir => Path.Combine(Folders.Data, "sdk-log-tmp");

    public static bool IsOn => _file != null;

    public static void AddLogAdapter(bool isValid) =>
        _file = isValid ? new(Path.Combine(LogFileDir, "sdk.log"), Path.Combine(LogFileDir, "earlier.log")) : null;

    public static void Basic(string module, string content) => Write('I', module, content);

    public static void Important(string module, string content) => Write('W', module, content);

    public static void Crucial(string module, string content) => Write('E', module, content);

    /// <summary>Ends when all that was told until now is in the files.</summary>
    public static Task Flush()
    {
        lock (_turn)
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
        lock (_turn)
        {
            _writing = _writing.ContinueWith(_ => file.Append(entry), TaskScheduler.Default);
        }
    }
}

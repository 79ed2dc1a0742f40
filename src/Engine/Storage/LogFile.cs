using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>Writes warnings and errors to a file, even while the console is turned off.</summary>
public sealed partial class LogFile : IDisposable
{
    private const int _maxEntryLength = 10_000;

    /// <summary>The path of the user's folder. "~" if there is none, or if it is "/", which is part of every path: then nothing is replaced.</summary>
    private static readonly string _home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile) is { Length: > 1 } home ? home : "~";

    private readonly GrowingFile _file;

    public LogFile(string path)
    {
        _file = new(path, path + ".earlier");
        Log.ProblemLogged += WriteEntry;
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
    }

    public void Dispose()
    {
        Log.ProblemLogged -= WriteEntry;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
    }

    /// <summary>Adds a line that is neither a warning nor an error.</summary>
    public void Add(string message) => WriteEntry(LogLevel.Info, message);

    private static void OnUnhandledException(object sender, UnhandledExceptionEventArgs ending) =>
        Log.Error($"The program ends because of an unhandled error: {ending.ExceptionObject}");

    /// <summary>
    /// Removes everything after the path from the web addresses in a message, because that part may contain keys or data about a
    /// player. Also shortens very long messages, and the path of the user's folder, which often contains the user's name.
    /// </summary>
    public static string WithoutSecrets(string message) =>
        Addresses().Replace(message.Length > _maxEntryLength ? message[.._maxEntryLength] : message, "$1").Replace(_home, "~");

    private void WriteEntry(LogLevel level, string message) =>
        _file.Append($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {level}: {WithoutSecrets(message)}\n");

    [GeneratedRegex(@"(\b\w+://[^\s?#]+)[?#]\S*")]
    private static partial Regex Addresses();
}

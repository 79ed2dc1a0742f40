using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>Keeps warnings and errors in a file, also those of earlier runs, while the console is silent too.</summary>
public sealed partial class LogFile : IDisposable
{
    /// <summary>In bytes. A full file gives way to a new one and stays beside it until that is full.</summary>
    private const int _limit = 1 << 20;

    private const int _longestEntry = 10_000;

    private readonly Lock _turn = new();
    private readonly string _path;

    public LogFile(string path)
    {
        _path = path;
        Log.Written += OnWritten;
        AppDomain.CurrentDomain.UnhandledException += OnBreak;
    }

    public void Dispose()
    {
        Log.Written -= OnWritten;
        AppDomain.CurrentDomain.UnhandledException -= OnBreak;
    }

    private static void OnBreak(object sender, UnhandledExceptionEventArgs ending) => Log.Error($"The program breaks off: {ending.ExceptionObject}");

    /// <summary>What follows the path of an address may name a key or a player.</summary>
    public static string WithoutSecrets(string message) =>
        Addresses().Replace(message.Length > _longestEntry ? message[.._longestEntry] : message, "$1");

    private void OnWritten(LogLevel level, string message)
    {
        if (level == LogLevel.Info)
        {
            return;
        }
        var entry = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {level}: {WithoutSecrets(message)}\n";
        lock (_turn)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
                if (new FileInfo(_path) is { Exists: true, Length: > _limit })
                {
                    File.Move(_path, _path + ".earlier", overwrite: true);
                }
                File.AppendAllText(_path, entry);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // nowhere to tell it
            }
        }
    }

    [GeneratedRegex(@"(\b\w+://[^\s?#]+)[?#]\S*")]
    private static partial Regex Addresses();
}

using System.Text.RegularExpressions;

namespace Vantor.Engine;

/// <summary>Keeps warnings and errors in a file, also those of earlier runs, while the console is silent too.</summary>
public sealed partial class LogFile : IDisposable
{
    private const int _longestEntry = 10_000;

    private readonly GrowingFile _file;

    public LogFile(string path)
    {
        _file = new(path, path + ".earlier");
        Log.Troubled += OnTroubled;
        AppDomain.CurrentDomain.UnhandledException += OnBreak;
    }

    public void Dispose()
    {
        Log.Troubled -= OnTroubled;
        AppDomain.CurrentDomain.UnhandledException -= OnBreak;
    }

    private static void OnBreak(object sender, UnhandledExceptionEventArgs ending) => Log.Error($"The program breaks off: {ending.ExceptionObject}");

    /// <summary>What follows the path of an address may name a key or a player.</summary>
    public static string WithoutSecrets(string message) =>
        Addresses().Replace(message.Length > _longestEntry ? message[.._longestEntry] : message, "$1");

    private void OnTroubled(LogLevel level, string message) => _file.Append($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {level}: {WithoutSecrets(message)}\n");

    [GeneratedRegex(@"(\b\w+://[^\s?#]+)[?#]\S*")]
    private static partial Regex Addresses();
}

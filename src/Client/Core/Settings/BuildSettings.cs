using System.Text.Json;

namespace Vantor.Tools;

/// <summary>
/// Settings that differ between builds: versions, server addresses, ids and keys. They come from settings.json in the program's
/// folder; a missing setting is empty. Without a server address, the game starts its own servers on this machine.
/// </summary>
public static class BuildSettings
{
    private static readonly Dictionary<string, string> _values = ReadSettings(Path.Combine(AppContext.BaseDirectory, "settings.json"));

    public static string Get(string name) => _values.GetValueOrDefault(name, "");

    /// <summary>Changes a setting until the program ends. The file stays unchanged.</summary>
    public static void Set(string name, string value) => _values[name] = value;

    private static Dictionary<string, string> ReadSettings(string file)
    {
        try
        {
            return File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))! : [];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{file} can't be read: {error.Message}");
            return [];
        }
    }
}

using System.Text.Json;

namespace Vantor.Tools;

/// <summary>
/// What differs from build to build: versions, server addresses, ids and keys, from the file settings.json beside the
/// program. A setting that the file lacks is empty. Without a server in it the game starts its own on this machine.
/// </summary>
public static class BuildSettings
{
    private static readonly Dictionary<string, string> _values = Read(Path.Combine(AppContext.BaseDirectory, "settings.json"));

    public static string Get(string name) => _values.GetValueOrDefault(name, "");

    /// <summary>For this run only.</summary>
    public static void Set(string name, string value) => _values[name] = value;

    private static Dictionary<string, string> Read(string file)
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

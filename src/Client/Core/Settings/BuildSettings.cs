using System.Globalization;
using System.Text.Json;

namespace Vantor.Tools;

/// <summary>
/// Settings that differ between builds, from settings.json in the program's folder. Without a server address, the game starts its own servers on this
/// device.
/// </summary>
public static class BuildSettings
{
    private static readonly Dictionary<string, string> _values = ReadSettings(Path.Combine(AppContext.BaseDirectory, "settings.json"));

    /// <summary>Returns a setting, or an empty text if it is missing.</summary>
    public static string Get(string name) => _values.GetValueOrDefault(name, "");

    /// <summary>Changes a setting until the program ends. The file stays unchanged.</summary>
    public static void Set(string name, string value) => _values[name] = value;

    /// <summary>Returns the settings in a file; none if it is missing or damaged. Numbers that can't be read become 0.</summary>
    private static Dictionary<string, string> ReadSettings(string file)
    {
        try
        {
            var values = File.Exists(file) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))! : [];
            foreach (var (name, value) in values.Where(static setting => !IsValid(setting.Key, setting.Value)).ToArray())
            {
                Log.Warning($"{file}: {name} must be a whole number, but is \"{value}\".");
                values[name] = "0";
            }
            return values;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{file} can't be read: {error.Message}");
            return [];
        }
    }

    private static bool IsValid(string name, string value) => name switch
    {
        "BuildVersion" => int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _),
        "DefaultPort" or "TestPort" or "LogPort" => value == "" || ushort.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _),
        "GameId" => value == "" || ulong.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out _),
        _ => true,
    };
}

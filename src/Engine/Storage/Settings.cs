namespace Vantor.Engine;

/// <summary>What the game remembers from run to run: numbers and texts by name. Main thread only.</summary>
public static class Settings
{
    private static readonly Dictionary<string, object> _values = [];

    public static int GetInt(string name, int otherwise = 0) => Get(name, otherwise);

    public static void SetInt(string name, int value) => _values[name] = value;

    public static float GetFloat(string name, float otherwise = 0) => Get(name, otherwise);

    public static void SetFloat(string name, float value) => _values[name] = value;

    public static string GetText(string name, string otherwise = "") => Get(name, otherwise);

    public static void SetText(string name, string value) => _values[name] = value;

    public static void Delete(string name) => _values.Remove(name);

    private static T Get<T>(string name, T otherwise) => _values.GetValueOrDefault(name) is T value ? value : otherwise;
}

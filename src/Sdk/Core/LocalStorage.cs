using System.Globalization;

namespace Vantor.SDK;

/// <summary>The SDK's persistent settings. Changes are saved at the end of the frame. Not for secrets.</summary>
public static class LocalStorage
{
    /// <summary>Returns a number; 0 if it is missing.</summary>
    public static int ReadInt(string key) => Settings.GetInt(key);

    public static void WriteInt(string key, int value)
    {
        Settings.SetInt(key, value);
        Settings.WriteSoon();
    }

    public static bool ReadBoolean(string key) => ReadInt(key) != 0;

    public static void WriteBoolean(string key, bool value) => WriteInt(key, value ? 1 : 0);

    /// <summary>Returns a text; empty if it is missing.</summary>
    public static string ReadString(string key) => Settings.GetText(key);

    public static void WriteString(string key, string value)
    {
        Settings.SetText(key, value);
        Settings.WriteSoon();
    }

    /// <summary>Returns a number; 0 if it is missing or invalid.</summary>
    public static long ReadLong(string key) => long.TryParse(ReadString(key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static void WriteLong(string key, long value) => WriteString(key, value.ToString(CultureInfo.InvariantCulture));
}

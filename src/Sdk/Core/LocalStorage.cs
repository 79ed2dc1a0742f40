using System.Globalization;

namespace Vantor.SDK;

/// <summary>
/// The settings that the SDK keeps, by keys that begin with "vantor.sdk.". What a frame has written goes to the disk at its end. No
/// secret belongs here.
/// </summary>
public static class LocalStorage
{
    public static int ReadInt(string key) => Settings.GetInt(key);

    public static void WriteInt(string key, int value)
    {
        Settings.SetInt(key, value);
        Settings.Hurry();
    }

    public static bool ReadBoolean(string key) => ReadInt(key) != 0;

    public static void WriteBoolean(string key, bool value) => WriteInt(key, value ? 1 : 0);

    public static string ReadString(string key) => Settings.GetText(key);

    public static void WriteString(string key, string value)
    {
        Settings.SetText(key, value);
        Settings.Hurry();
    }

    /// <summary>0 for what isn't there or isn't a number.</summary>
    public static long ReadLong(string key) => long.TryParse(ReadString(key), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static void WriteLong(string key, long value) => WriteString(key, value.ToString(CultureInfo.InvariantCulture));
}

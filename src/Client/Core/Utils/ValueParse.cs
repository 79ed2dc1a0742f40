using System.Globalization;

namespace Vantor.Tools;

/// <summary>Parses numbers and times that come from outside the program. A value that can't be parsed becomes the given default, usually 0.</summary>
public static partial class ValueParse
{
    /// <summary>Returns true only for the number 1.</summary>
    public static bool bool_Parse(string? text) => int_Parse(text) == 1;

    public static int int_Parse(string? text, int Default = 0) => Parse(text, Default);

    public static uint uint_Parse(string? text, uint Default = 0) => Parse(text, Default);

    public static long long_Parse(string? text, long Default = 0) => Parse(text, Default);

    public static ulong ulong_Parse(string? text, ulong Default = 0) => Parse(text, Default);

    public static float float_Parse(string? text, float Default = 0) => Parse(text, Default);

    /// <summary>Returns the lowest eight bits of a number.</summary>
    public static byte byte_Parse(string? text, byte DefaultValue) => (byte)int_Parse(text, DefaultValue);

    /// <summary>Parses a time that has exactly this format. Returns seconds since 1970, or 0 if the format differs.</summary>
    public static long StringToDateTime(string? str, string formate) =>
        DateTimeOffset.TryParseExact(str, formate, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time.ToUnixTimeSeconds() : 0;

    /// <summary>Converts codes such as "\u0041\u0042" to characters. The rest of the text is dropped.</summary>
    public static string UnicodeToString(string srcText)
    {
        var codes = srcText.Split("\\u").Where(static code => code.Length >= 4);
        return string.Concat(codes.Select(static code => (char)Convert.ToUInt16(code[..4], 16)));
    }

    private static T Parse<T>(string? text, T otherwise) where T : IParsable<T> => T.TryParse(text, CultureInfo.CurrentCulture, out var value) ? value : otherwise;
}

namespace Vantor.Tools;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class ValueParse
{
    public static short short_Parse(string? text, short Default = 0) => Parse(text, Default);

    /// <summary>Returns true only for the number 1.</summary>
    public static bool bool_Parse(string? text) => int_Parse(text) == 1;

    public static uint uint_Parse(string? text, uint Default = 0) => Parse(text, Default);

    public static long long_Parse(string? text, long Default = 0) => Parse(text, Default);

    public static ulong ulong_Parse(string? text, ulong Default = 0) => Parse(text, Default);

    public static float float_Parse(string? text, float Default = 0) => Parse(text, Default);

    /// <summary>Returns the lowest eight bits of a number.</summary>
    public static byte byte_Parse(string? text, byte DefaultValue) => (byte)int_Parse(text, DefaultValue);

    /// <summary>Converts codes such as "\u0041\u0042" to characters. The text must contain nothing else.</summary>
    public static string UnicodeToString(string srcText)
    {
        var codes = srcText.Split("\\u").Where(static code => code.Length >= 4);
        return string.Concat(codes.Select(static code => (char)Convert.ToUInt16(code[..4], 16)));
    }
}

using System.Globalization;

namespace Vantor.Tools;

/// <summary>Parses numbers and times that come from outside the program. A value that can't be parsed becomes the given default, usually 0.</summary>
public static partial class ValueParse
{
    public static int int_Parse(string? text, int Default = 0) => Parse(text, Default);

    /// <summary>Parses a time that has exactly this format. Returns seconds since 1970, or 0 if the format differs. A time without a zone is a local one.</summary>
    public static long StringToDateTime(string? str, string formate) =>
        DateTimeOffset.TryParseExact(str, formate, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time.ToUnixTimeSeconds() : 0;

    private static T Parse<T>(string? text, T otherwise) where T : IParsable<T> => T.TryParse(text, CultureInfo.CurrentCulture, out var value) ? value : otherwise;
}

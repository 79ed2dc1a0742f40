using System.Globalization;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>What players and guilds may call themselves.</summary>
internal static class Names
{
    /// <summary>Letters and symbols that show nothing.</summary>
    private const string _blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Others can see the name.</summary>
    public static bool IsVisible(string name) => name.EnumerateRunes().Any(static rune =>
        !_blanks.Contains(rune.ToString(), StringComparison.Ordinal)
        && Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark
            or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator));

    /// <summary>The brackets begin and end what the client takes for pictures and links.</summary>
    public static bool IsReadable(string name) => !name.Any(static letter => char.IsControl(letter) || letter is '<' or '>' or '[' or ']');
}

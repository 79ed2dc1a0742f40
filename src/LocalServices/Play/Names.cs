using System.Globalization;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>Rules for the names of players and guilds.</summary>
internal static class Names
{
    /// <summary>Letters and symbols that look like a space.</summary>
    private const string _blanks = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>Whether a name has at least one visible character.</summary>
    public static bool HasVisibleCharacter(string name) => name.EnumerateRunes().Any(static rune =>
        !_blanks.Contains(rune.ToString(), StringComparison.Ordinal)
        && Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.NonSpacingMark
            or UnicodeCategory.SpaceSeparator or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator));

    /// <summary>Whether a name has no control characters, and no brackets: the client uses these for pictures and links.</summary>
    public static bool HasOnlyAllowedCharacters(string name) => !name.Any(static letter => char.IsControl(letter) || letter is '<' or '>' or '[' or ']');
}

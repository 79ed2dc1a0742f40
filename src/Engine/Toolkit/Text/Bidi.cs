using System.Globalization;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// Finds the reading direction of each character in a paragraph. Follows the Unicode rules, without the explicit embedding marks, which players don't
/// type. Directions are written as levels: 1 is read from right to left, 0 and 2 from left to right. Level 2 is for numbers and words inside a text of
/// level 1.
/// </summary>
internal static class Bidi
{
    // Invisible characters that only say in which direction the text around them is read.
    private const char _leftToRightMark = '\u200E';
    private const char _rightToLeftMark = '\u200F';

    private enum Kind : byte
    {
        Neutral,
        /// <summary>A letter that is read from left to right.</summary>
        Left,
        /// <summary>A letter that is read from right to left, such as a Hebrew one.</summary>
        Right,
        /// <summary>An Arabic letter. It has its own rules for the numbers after it.</summary>
        Arabic,
        Number,
        ArabicNumber,

        /// <summary>A sign such as ',' that belongs to a number if it stands between two digits.</summary>
        Separator,

        /// <summary>A sign such as '%' that belongs to a number beside it.</summary>
        NumberSign,

        /// <summary>An accent or vowel sign, which belongs to the character before it.</summary>
        Mark,
    }

    /// <summary>Whether the text is read from left to right throughout, as nearly all texts are.</summary>
    public static bool IsPlain(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
        {
            // The blocks of Hebrew, Arabic and the other scripts that are read from right to left. 0xFE0F is a part of emoji.
            if (c >= 0x590 && (c < 0x900 || c is _rightToLeftMark or (>= '\uD802' and <= '\uD803') or '\uD83A' or '\uD83B' || (c >= 0xFB1D && c <= 0xFEFC && c != 0xFE0F)))
            {
                return false;
            }
        }
        return true;
    }

    /// <summary>Writes the level of each character into <paramref name="levels"/>, and returns the level of the paragraph.</summary>
    public static int Resolve(ReadOnlySpan<char> paragraph, Span<byte> levels)
    {
        if (IsPlain(paragraph))
        {
            levels[..paragraph.Length].Clear();
            return 0;
        }
        var kinds = new Kind[paragraph.Length];
        for (var i = 0; i < paragraph.Length;)
        {
            Rune.DecodeFromUtf16(paragraph[i..], out var rune, out var length);
            kinds.AsSpan(i, length).Fill(KindOf(rune));
            i += length;
        }
        var level = FindFirstLetter(kinds) is Kind.Right or Kind.Arabic ? 1 : 0;
        ResolveNumbers(kinds, level);
        ResolveNeutrals(kinds, level);
        for (var i = 0; i < kinds.Length; i++)
        {
            levels[i] = kinds[i] switch
            {
                Kind.Right => 1,
                Kind.Number or Kind.ArabicNumber => 2,
                _ => (byte)(level == 0 ? 0 : 2), // read from left to right, so the level is even: 2 if the paragraph has level 1
            };
        }
        return level;
    }

    /// <summary>Returns the kind of the first letter, which gives the paragraph its direction.</summary>
    private static Kind FindFirstLetter(Kind[] kinds)
    {
        foreach (var kind in kinds)
        {
            if (kind is Kind.Left or Kind.Right or Kind.Arabic)
            {
                return kind;
            }
        }
        return Kind.Left;
    }

    /// <summary>
    /// Decides about numbers, marks and signs, which depend on the characters around them. These are the rules W1 to W7 of the Unicode Bidirectional
    /// Algorithm.
    /// </summary>
    private static void ResolveNumbers(Kind[] kinds, int level)
    {
        var paragraphKind = level == 0 ? Kind.Left : Kind.Right;
        // Marks belong to the character before them. Numbers after Arabic letters get a kind of their own, because signs such as '%' don't join them.
        var (previous, lastLetter) = (paragraphKind, paragraphKind);
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Mark)
            {
                kinds[i] = previous;
            }
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic)
            {
                lastLetter = kinds[i];
            }
            if (kinds[i] == Kind.Number && lastLetter == Kind.Arabic)
            {
                kinds[i] = Kind.ArabicNumber;
            }
            previous = kinds[i];
        }
        // Signs join the numbers beside them, as in "12,5" and "5%".
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Separator && i > 0 && i + 1 < kinds.Length && kinds[i - 1] == kinds[i + 1] && kinds[i - 1] is Kind.Number or Kind.ArabicNumber)
            {
                kinds[i] = kinds[i - 1];
            }
            else if (kinds[i] == Kind.NumberSign)
            {
                var end = i;
                while (end < kinds.Length && kinds[end] == Kind.NumberSign)
                {
                    end++;
                }
                var joins = (i > 0 && kinds[i - 1] == Kind.Number) || (end < kinds.Length && kinds[end] == Kind.Number);
                kinds.AsSpan(i, end - i).Fill(joins ? Kind.Number : Kind.Neutral);
                i = end - 1;
            }
        }
        // A number after letters that are read from left to right belongs to them, as in "level 5".
        lastLetter = paragraphKind;
        for (var i = 0; i < kinds.Length; i++)
        {
            lastLetter = kinds[i] is Kind.Left or Kind.Right or Kind.Arabic ? kinds[i] : lastLetter;
            kinds[i] = kinds[i] switch
            {
                Kind.Arabic => Kind.Right,
                Kind.Separator => Kind.Neutral,
                Kind.Number when lastLetter == Kind.Left => Kind.Left,
                _ => kinds[i],
            };
        }
    }

    /// <summary>Gives neutral characters the direction of their neighbours. If the neighbours on both sides differ, the paragraph's direction counts.</summary>
    private static void ResolveNeutrals(Kind[] kinds, int level)
    {
        var paragraphKind = level == 0 ? Kind.Left : Kind.Right;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral)
            {
                continue;
            }
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral)
            {
                end++;
            }
            var before = i == 0 ? paragraphKind : Side(kinds[i - 1]);
            var after = end == kinds.Length ? paragraphKind : Side(kinds[end]);
            kinds.AsSpan(i, end - i).Fill(before == after ? before : paragraphKind);
            i = end - 1;
        }
    }

    /// <summary>Returns the direction that a character gives the neutral ones beside it. Numbers count as right to left here.</summary>
    private static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    private static Kind KindOf(Rune rune)
    {
        var c = rune.Value;
        switch (Rune.GetUnicodeCategory(rune))
        {
            case UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark:
                return Kind.Mark;
            case UnicodeCategory.DecimalDigitNumber: // from 0x700 on, the digits are those of Indian and other scripts, and count as letters
                return c is >= 0x660 and <= 0x669 ? Kind.ArabicNumber : c < 0x700 ? Kind.Number : Kind.Left;
        }
        if (c is '.' or ',' or ':' or '/' or '+' or '-' or 0xA0 or 0x60C)
        {
            return Kind.Separator;
        }
        if (c is '#' or '$' or '%' or 0xA2 or 0xA3 or 0xA5 or 0xB0 or 0x66A or (>= 0x20A0 and <= 0x20CF))
        {
            return Kind.NumberSign;
        }
        // Hebrew and other scripts, then Arabic and its relatives.
        if (c == _rightToLeftMark || c is >= 0x590 and < 0x600 or >= 0x7C0 and < 0x860 or >= 0xFB1D and < 0xFB50 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1EE00)
        {
            return Kind.Right;
        }
        if (c is >= 0x600 and < 0x7C0 or >= 0x860 and < 0x900 or >= 0xFB50 and < 0xFE00 or >= 0xFE70 and < 0xFEFF or >= 0x1EE00 and < 0x1EF00)
        {
            return Kind.Arabic;
        }
        return Rune.IsLetterOrDigit(rune) || c == _leftToRightMark || c == RichText.Picture ? Kind.Left : Kind.Neutral;
    }
}

using System.Text;

namespace Vantor.Engine;

/// <summary>Decides where a line may end: after spaces and hyphens, and beside Chinese, Japanese and Korean characters, emoji and pictures.</summary>
internal static class LineBreaks
{
    /// <summary>Characters that stay on the line of the character before them, unless that is a space.</summary>
    private const string _keptWithPrevious = "!%),.:;?]}¢°’”†‡›℃、。〃々〉》」』】〕〗〞ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ゛゜・！％），．：；？］｝～…‥—·";
    private const string _numerals = "一二两兩三四五六七八九十几幾半";

    /// <summary>Chinese units and measure words, such as those for hours or pieces.</summary>
    private const string _units = "天小时時分秒周週月年日级級阶階次个個名位座张張枚只隻件条條块塊倍章关關点點人份种種场場轮輪页頁星套颗顆组組处處半";
    /// <summary>Characters that stay on the line of the character after them.</summary>
    private const string _keptWithNext = "$([{£¥‘“‹〈《「『【〔〖〝＄（［｛￥￡";

    /// <summary>Whether a line may end between two characters.</summary>
    public static bool IsAllowed(Rune before, Rune after)
    {
        var (left, right) = (before.Value, after.Value);
        // U+200B is an invisible character that allows a break after it.
        if (left is '\n' or 0x200B)
        {
            return true;
        }
        // Spaces and U+200B stay at the end of their line. Non-breaking characters hold both sides together.
        if (IsSpace(after) || left is 0xA0 or 0x2060 or 0x202F || right is 0xA0 or 0x2060 or 0x202F or 0x200B)
        {
            return false;
        }
        if (IsSpace(before))
        {
            return true;
        }
        if (Contains(_keptWithPrevious, right) || Contains(_keptWithNext, left))
        {
            return false;
        }
        // 第 turns the number after it into an ordinal.
        if ((IsNumber(left) && Contains(_units, right)) || (left == '第' && IsNumber(right)))
        {
            return false;
        }
        // A line may end after a hyphen or dash, but not between a minus and its number.
        if (left is '-' or 0x2010 or 0x2013 or 0xAD)
        {
            return Rune.IsLetter(after);
        }
        return StandsAlone(left) || StandsAlone(right);
    }

    /// <summary>Whether a character is a space, not counting non-breaking spaces.</summary>
    public static bool IsSpace(Rune rune) => rune.Value is ' ' or '\t' or 0x3000 or 0x1680 or (>= 0x2000 and <= 0x200A and not 0x2007);

    /// <summary>
    /// Whether <see cref="IsAllowed"/> finds where words end in the script of a character. False for Thai, Lao, Burmese and Khmer,
    /// which have no spaces between words.
    /// </summary>
    public static bool ShowsWordEnds(char c) => c is not (>= '\u0E00' and < '\u0F00' or >= '\u1000' and < '\u10A0' or >= '\u1780' and < '\u1800');

    private static bool IsNumber(int c) => c is >= '0' and <= '9' || Contains(_numerals, c);

    /// <summary>Whether a character counts as a word of its own, as Chinese characters and emoji do.</summary>
    private static bool StandsAlone(int c) =>
        c is >= 0x2E80 and < 0xA4D0 or >= 0xAC00 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0xFE30 and < 0xFE50
            or >= 0xFF00 and < 0xFFEF or >= 0x1F000 and < 0x1FB00 or >= 0x20000 and < 0x40000 or RichText.Picture;

    private static bool Contains(string marks, int c) => c < 0x10000 && marks.Contains((char)c);
}

namespace Vantor.SDK;

/// <summary>Makes a key of one that lies open in the package, so that it isn't found by looking for it.</summary>
internal static class SecretKeyHelper
{
    private const int _distance = -5;
    private const string _mask = "9d21c7e05ab8f3641f0e7c62d94b83a5" + "c80b5e17f62d3a94e1750fb8264dc93a";

    /// <param name="digits">Hexadecimal, an even number of them, at most 64.</param>
    /// <returns>As many.</returns>
    public static string Mix(string digits)
    {
        var swapped = string.Concat(digits.Chunk(2).Select(static pair => $"{pair[1]}{pair[0]}"));
        var (text, mask) = (Convert.FromHexString(PaintChars(swapped)), Convert.FromHexString(PaintChars(_mask)));
        return Convert.ToHexStringLower([.. text.Zip(mask, static (value, other) => (byte)(value ^ other))]);
    }

    private static string PaintChars(string digits) =>
        string.Concat(digits.Select(static digit => ((Convert.ToInt32(digit.ToString(), 16) + _distance) & 15).ToString("x")));
}

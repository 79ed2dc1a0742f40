namespace Vantor.SDK;

/// <summary>Computes the key that encrypts the saved <see cref="SensitiveInformation"/>. The game's package only contains a disguised form of this key.</summary>
internal static class SecretKeyHelper
{
    private const int _digitShift = -5;
    private const string _mask = "9d21c7e05ab8f3641f0e7c62d94b83a5" + "c80b5e17f62d3a94e1750fb8264dc93a";

    /// <summary>Returns the real key.</summary>
    /// <param name="digits">The disguised key: an even number of hexadecimal digits, at most 64.</param>
    public static string Mix(string digits) => Xorxor(PaintChars(SwapChars(digits)), PaintChars(_mask));

    /// <summary>Swaps the two digits of each pair.</summary>
    private static string SwapChars(string digits) => string.Concat(digits.Chunk(2).Select(static pair => $"{pair[1]}{pair[0]}"));

    /// <summary>Adds <see cref="_digitShift"/> to each digit, modulo 16.</summary>
    private static string PaintChars(string digits) =>
        string.Concat(digits.Select(static digit => ((Convert.ToInt32(digit.ToString(), 16) + _digitShift) & 15).ToString("x")));

    /// <summary>Combines the digits with the mask by XOR. Ignores the rest of a longer mask.</summary>
    private static string Xorxor(string digits, string mask) =>
        Convert.ToHexStringLower([.. Convert.FromHexString(digits).Zip(Convert.FromHexString(mask), static (value, other) => (byte)(value ^ other))]);
}

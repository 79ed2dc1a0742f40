using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>Adds a last line with a checksum to saved texts. Texts without this line are accepted unchecked.</summary>
internal static class ChecksummedText
{
    /// <summary>The beginning of the line with the checksum. No other line begins like this.</summary>
    private static readonly byte[] _lastLineStart = "\n// "u8.ToArray();

    public static byte[] AddChecksum(ReadOnlySpan<byte> text) => [.. text, .. BeginLastLine(text), .. ": remove this line if you change the file by hand\n"u8];

    /// <exception cref="InvalidDataException">The text has changed since it was saved.</exception>
    public static ReadOnlySpan<byte> RemoveChecksum(ReadOnlySpan<byte> textWithChecksum)
    {
        var end = textWithChecksum.LastIndexOf(_lastLineStart);
        if (end < 0)
        {
            return textWithChecksum;
        }
        var text = textWithChecksum[..end];
        return textWithChecksum[end..].StartsWith(BeginLastLine(text)) ? text : throw new InvalidDataException("it has changed since it was written, but still has its checksum");
    }

    /// <summary>Returns the last line for a text, up to and including the checksum.</summary>
    private static byte[] BeginLastLine(ReadOnlySpan<byte> text)
    {
        const int checksumBytes = 8;
        return [.. _lastLineStart, .. Encoding.ASCII.GetBytes(Convert.ToHexStringLower(SHA256.HashData(text)[..checksumBytes]))];
    }
}

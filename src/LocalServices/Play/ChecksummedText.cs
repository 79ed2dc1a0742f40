using System.Security.Cryptography;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>
/// Adds a last line with a checksum to saved texts, and checks it when they are read. A text without this line is accepted as it is.
/// </summary>
internal static class ChecksummedText
{
    /// <summary>Begins the last line. No other line begins like this.</summary>
    private static readonly byte[] _lastLineStart = "\n// "u8.ToArray();

    public static byte[] AddChecksum(ReadOnlySpan<byte> text) => [.. text, .. ChecksumOf(text), .. ": remove this line if you change the file by hand\n"u8];

    /// <exception cref="InvalidDataException">The text has changed since it was saved.</exception>
    public static ReadOnlySpan<byte> RemoveChecksum(ReadOnlySpan<byte> sealedText)
    {
        var end = sealedText.LastIndexOf(_lastLineStart);
        if (end < 0)
        {
            return sealedText;
        }
        var text = sealedText[..end];
        return sealedText[end..].StartsWith(ChecksumOf(text)) ? text : throw new InvalidDataException("it has changed since it was written, but still has its checksum");
    }

    /// <summary>Returns the beginning of the last line, with the checksum.</summary>
    private static byte[] ChecksumOf(ReadOnlySpan<byte> text) => [.. _lastLineStart, .. Encoding.ASCII.GetBytes(Convert.ToHexStringLower(SHA256.HashData(text)[..8]))];
}

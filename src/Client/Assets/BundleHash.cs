using System.Security.Cryptography;

namespace Vantor.ABManager;

/// <summary>The hash that identifies a bundle's content in a manifest.</summary>
internal static class BundleHash
{
    public static string Compute(ReadOnlySpan<byte> file) => Convert.ToHexStringLower(SHA256.HashData(file));

    public static string Compute(Stream file) => Convert.ToHexStringLower(SHA256.HashData(file));
}

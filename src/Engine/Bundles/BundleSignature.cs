using System.Security.Cryptography;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// The publisher's signature of a set of bundles: a text file in their folder. The first line is the signature, the others
/// are the names and hashes of the signed files. One of these is the manifest, which has the hashes of all bundles.
/// </summary>
public sealed class BundleSignature
{
    public const string FileName = "StreamingAssets.sig";

    /// <summary>The bundle with the set's version and the designers' settings, the bundle with the manifest, and the package of newer sounds.</summary>
    private static readonly string[] _signedFiles = ["config.vantor_ab", "StreamingAssets", "Audio_HotUpdate.pak"];

    /// <summary>The name and the hash of each signed file, as <see cref="Describe"/> returns them.</summary>
    private readonly string[] _entries;

    private BundleSignature(string[] entries) => _entries = entries;

    /// <summary>Signs the set in a folder.</summary>
    /// <param name="privateKey">An elliptic-curve key in PEM format.</param>
    public static void Write(string folder, string privateKey)
    {
        using var key = ECDsa.Create();
        key.ImportFromPem(privateKey);
        var entries = string.Join('\n', _signedFiles.Select(name => Describe(name, File.ReadAllBytes(Path.Combine(folder, name)))));
        var signature = key.SignData(Encoding.UTF8.GetBytes(entries), HashAlgorithmName.SHA256);
        SafeFile.Write(Path.Combine(folder, FileName), Encoding.UTF8.GetBytes($"{Convert.ToBase64String(signature)}\n{entries}"));
    }

    /// <summary>Reads a signature. Returns null if it wasn't made with the private key that belongs to this public key.</summary>
    /// <exception cref="FormatException">The signature or the key is damaged.</exception>
    /// <exception cref="CryptographicException">The key is damaged.</exception>
    public static BundleSignature? Read(string text, string publicKey)
    {
        using var key = ECDsa.Create();
        key.ImportSubjectPublicKeyInfo(Convert.FromBase64String(publicKey), out _);
        var parts = text.Split('\n', 2);
        return parts.Length == 2 && key.VerifyData(Encoding.UTF8.GetBytes(parts[1]), Convert.FromBase64String(parts[0]), HashAlgorithmName.SHA256)
            ? new BundleSignature(parts[1].Split('\n'))
            : null;
    }

    /// <summary>Whether a file is signed and has not been changed since.</summary>
    public bool Covers(string name, byte[] content) => _entries.Contains(Describe(name, content));

    private static string Describe(string name, byte[] content) => $"{name} {Convert.ToHexStringLower(SHA256.HashData(content))}";
}

using System.IO.Compression;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// Identifies the components and table records of the sources from which a set of bundles was packed. A program from other sources may not be able to
/// show the set's screens or to read its tables. The fingerprint is an asset in the bundle with the set's version.
/// </summary>
public static class BundleFingerprint
{
    public const string AssetName = "fingerprint.txt";

    private const string _bundle = "config.vantor_ab";

    /// <summary>Whether the program can use the set in a folder. A set without a fingerprint fits every program.</summary>
    public static bool FitsProgram(string folder) => FitsProgram(ReadBundle(folder));

    /// <summary>Whether the program can use a set. A set without a fingerprint fits every program.</summary>
    /// <param name="bundle">The bundle with the set's version.</param>
    public static bool FitsProgram(byte[] bundle)
    {
        var fingerprint = Read(bundle);
        var ownFingerprint = fingerprint == "" ? "" : Read(ReadBundle(Path.Combine(Folders.Shipped, "bundles")));
        return ownFingerprint == "" || fingerprint == ownFingerprint;
    }

    private static byte[] ReadBundle(string folder)
    {
        try
        {
            return File.ReadAllBytes(Path.Combine(folder, _bundle));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    /// <summary>Returns the fingerprint in a bundle; an empty text if the bundle has none or can't be read.</summary>
    private static string Read(byte[] bundle)
    {
        try
        {
            using var archive = new ZipArchive(new MemoryStream(bundle));
            return archive.GetEntry(AssetName) is { } entry ? Encoding.UTF8.GetString(Bundle.ReadWhole(entry)) : "";
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            return "";
        }
    }
}

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Tests.Assets;

/// <summary>Writes and changes sets of asset bundles, as they come with the program or from a server.</summary>
internal static class BundleSet
{
    /// <summary>The bundle with the version of the whole set.</summary>
    private const string _config = "config.vantor_ab";

    private const string _versionAsset = "config_v2.txt";

    /// <summary>The file with the hashes and dependencies of all bundles.</summary>
    private const string _manifest = "StreamingAssets";

    /// <summary>Writes a set of bundles, each with a single asset, "text.txt".</summary>
    /// <param name="bundles">The name of each bundle, the text in its asset, and the bundles that it depends on.</param>
    public static void Write(string folder, int version, params (string Name, string Text, string[] Needs)[] bundles)
    {
        Directory.CreateDirectory(folder);
        var entries = new Dictionary<string, BundleManifest.Entry>();
        foreach (var (name, text, needs) in bundles)
        {
            var packed = BundleWriter.Pack([("text.txt", Encoding.UTF8.GetBytes(text))]);
            entries[name] = new BundleManifest.Entry(Convert.ToHexStringLower(SHA256.HashData(packed)), needs);
            if (name == Path.GetFileName(name)) // unsafe names, such as "../a", are only listed, without a file
            {
                File.WriteAllBytes(Path.Combine(folder, name), packed);
            }
        }
        File.WriteAllBytes(Path.Combine(folder, _config), BundleWriter.Pack([(_versionAsset, BitConverter.GetBytes(version))]));
        const int anySize = 100; // the list says how large each bundle is, for the progress of a download
        File.WriteAllText(Path.Combine(folder, "MapFile.txt"), string.Join(';', entries.Keys.Select(name => $"{name},{anySize}")));
        WriteManifest(folder, entries);
    }

    /// <summary>Changes a text asset in a set of bundles, and the version of the set.</summary>
    public static void Change(string folder, int version, string bundle, string asset, Func<string, string> change)
    {
        Replace(folder, bundle, asset, content => Encoding.UTF8.GetBytes(change(Encoding.UTF8.GetString(content))));
        ChangeVersion(folder, version);
    }

    /// <summary>Changes only the version of a set of bundles.</summary>
    public static void ChangeVersion(string folder, int version) => Replace(folder, _config, _versionAsset, _ => BitConverter.GetBytes(version));

    /// <summary>Marks a set of bundles as packed from certain sources, as the content builder does.</summary>
    public static void SetFingerprint(string folder, int version, string fingerprint)
    {
        var config = BundleWriter.Pack([(_versionAsset, BitConverter.GetBytes(version)), (BundleFingerprint.AssetName, Encoding.UTF8.GetBytes(fingerprint))]);
        File.WriteAllBytes(Path.Combine(folder, _config), config);
        var entries = ReadManifest(folder);
        entries[_config] = new BundleManifest.Entry(Convert.ToHexStringLower(SHA256.HashData(config)), []);
        WriteManifest(folder, entries);
    }

    /// <summary>Changes the bytes of an asset, and the hash of its bundle in the manifest.</summary>
    private static void Replace(string folder, string bundle, string asset, Func<byte[], byte[]> change)
    {
        var file = Path.Combine(folder, bundle);
        using (var old = ZipFile.OpenRead(file))
        {
            var assets = old.Entries.Select(entry => (entry.Name, Bytes: Bundle.ReadWhole(entry))).ToList();
            File.WriteAllBytes(file, BundleWriter.Pack(assets.Select(entry => (entry.Name, entry.Name == asset ? change(entry.Bytes) : entry.Bytes))));
        }
        var entries = ReadManifest(folder);
        entries[bundle] = entries[bundle] with { Hash = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(file))) };
        WriteManifest(folder, entries);
    }

    private static Dictionary<string, BundleManifest.Entry> ReadManifest(string folder)
    {
        var manifest = Bundle.Open(Path.Combine(folder, _manifest))!.Load<BundleManifest>(BundleManifest.AssetName)!;
        return manifest.Bundles.ToDictionary(name => name, name => new BundleManifest.Entry(manifest.HashOf(name), [.. manifest.DirectDependencies(name)]));
    }

    private static void WriteManifest(string folder, Dictionary<string, BundleManifest.Entry> entries) =>
        File.WriteAllBytes(Path.Combine(folder, _manifest), BundleWriter.Pack([(BundleManifest.AssetName, new BundleManifest(entries).ToBytes())]));
}

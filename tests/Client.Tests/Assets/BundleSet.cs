using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.Tests.Assets;

/// <summary>Writes small sets of bundles, as they come with the program or from a server.</summary>
internal static class BundleSet
{
    /// <param name="bundles">Names of the bundles, the content of their asset "text.txt", and the bundles that they depend on.</param>
    public static void Write(string folder, int version, params (string Name, string Text, string[] Needs)[] bundles)
    {
        Directory.CreateDirectory(folder);
        var entries = new Dictionary<string, BundleManifest.Entry>();
        foreach (var (name, text, needs) in bundles)
        {
            var packed = BundleWriter.Pack([("text.txt", Encoding.UTF8.GetBytes(text))]);
            entries[name] = new BundleManifest.Entry(Convert.ToHexStringLower(SHA256.HashData(packed)), needs);
            if (name == Path.GetFileName(name))
            {
                File.WriteAllBytes(Path.Combine(folder, name), packed);
            }
        }
        Finish(folder, version, entries);
    }

    /// <summary>Changes a text asset in a complete set of bundles.</summary>
    public static void Change(string folder, int version, string bundle, string asset, Func<string, string> change)
    {
        var manifest = Bundle.Open(Path.Combine(folder, "StreamingAssets"))!.Load<BundleManifest>(BundleManifest.AssetName)!;
        using var old = ZipFile.OpenRead(Path.Combine(folder, bundle));
        var packed = BundleWriter.Pack(old.Entries.Select(entry =>
        {
            using var reader = new StreamReader(entry.Open());
            var text = reader.ReadToEnd();
            return (entry.Name, Encoding.UTF8.GetBytes(entry.Name == asset ? change(text) : text));
        }));
        File.WriteAllBytes(Path.Combine(folder, bundle), packed);
        var entries = manifest.Bundles.ToDictionary(name => name, name => new BundleManifest.Entry(manifest.HashOf(name), [.. manifest.DirectDependencies(name)]));
        entries[bundle] = entries[bundle] with { Hash = Convert.ToHexStringLower(SHA256.HashData(packed)) };
        Finish(folder, version, entries);
    }

    private static void Finish(string folder, int version, Dictionary<string, BundleManifest.Entry> entries)
    {
        var config = BitConverter.GetBytes(version);
        File.WriteAllBytes(Path.Combine(folder, "config.vantor_ab"), BundleWriter.Pack([("config_v2.txt", config)]));
        File.WriteAllBytes(Path.Combine(folder, "StreamingAssets"), BundleWriter.Pack([(BundleManifest.AssetName, new BundleManifest(entries).ToBytes())]));
        File.WriteAllText(Path.Combine(folder, "MapFile.txt"), string.Join(';', entries.Keys.Select(name => $"{name},100")));
    }
}

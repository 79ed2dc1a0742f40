using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>A bundle to be packed. Its properties are saved, so that the next packing can skip unchanged bundles.</summary>
internal sealed class PackedBundle(string name, string folder)
{
    [JsonIgnore]
    public SortedDictionary<string, SourceAsset> Assets { get; } = new(StringComparer.OrdinalIgnoreCase);

    public string Name => name;

    /// <summary>Path of the folder with the assets, with upper and lower case as in catalogue.txt.</summary>
    public string Folder => folder;

    /// <summary>Hash that changes whenever a source file of the bundle changes.</summary>
    public string SourceHash { get; set; } = "";

    /// <summary>Hash of the packed bundle.</summary>
    public string Hash { get; set; } = "";

    /// <summary>Size of the packed bundle in bytes.</summary>
    public int Size { get; set; }

    /// <summary>Names of the other bundles with skins or pieces of models that this bundle uses.</summary>
    public string[] Needs { get; set; } = [];

    /// <summary>Returns a hash of the names, sizes and times of all source files.</summary>
    /// <param name="common">What all bundles depend on, for example the version of the content builder.</param>
    public string HashSources(string common)
    {
        var sources = new StringBuilder(common);
        foreach (var asset in Assets.Values)
        {
            sources.Append(asset.Name);
            foreach (var path in asset.Files)
            {
                var file = new FileInfo(path);
                sources.Append(file.FullName).Append(file.Length).Append(file.LastWriteTimeUtc.Ticks);
            }
        }
        return HashOf(Encoding.UTF8.GetBytes(sources.ToString()));
    }

    /// <summary>Whether the output folder still contains the bundle as it was packed.</summary>
    public bool IsOutputIntact(string output)
    {
        var file = Path.Combine(output, name);
        return File.Exists(file) && HashOf(File.ReadAllBytes(file)) == Hash;
    }

    public void Pack(string output, SkinIndex skins)
    {
        var assets = Assets.Values.Select(asset => (asset.Name, asset.Bytes)).ToArray();
        Needs = [.. assets.Where(asset => asset.Name.EndsWith(".prefab", StringComparison.Ordinal)).SelectMany(asset => skins.GetRequiredBundles(asset.Name, asset.Bytes, name)).Distinct().Order(StringComparer.Ordinal)];
        Write(output, BundleWriter.Pack(assets));
    }

    public void Write(string output, byte[] bundle)
    {
        (Hash, Size) = (HashOf(bundle), bundle.Length);
        SafeFile.Write(Path.Combine(output, name), bundle);
    }

    private static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}

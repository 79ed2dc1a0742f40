using System.Text.Json;

namespace Vantor.Engine;

/// <summary>Lists all bundles of a set, with their dependencies and hashes.</summary>
public sealed class BundleManifest(IReadOnlyDictionary<string, BundleManifest.Entry> entries) : EngineObject
{
    /// <summary>Name of the manifest in the bundle that contains it.</summary>
    public const string AssetName = "AssetBundleManifest";

    /// <summary>The names of all bundles, in the order in which they were packed.</summary>
    public IReadOnlyList<string> Bundles { get; } = [.. entries.Keys];

    /// <summary>Returns the hash of a bundle; empty if the bundle is unknown.</summary>
    public string HashOf(string bundle) => entries.TryGetValue(bundle, out var entry) ? entry.Hash : "";

    public IReadOnlyList<string> DirectDependencies(string bundle) => entries.TryGetValue(bundle, out var entry) ? entry.Needs : [];

    /// <summary>Returns all direct and indirect dependencies of a bundle, each once and without the bundle itself.</summary>
    public IReadOnlyList<string> AllDependencies(string bundle)
    {
        var found = new List<string>();
        void Add(string name)
        {
            foreach (var needed in DirectDependencies(name))
            {
                if (needed != bundle && !found.Contains(needed))
                {
                    found.Add(needed);
                    Add(needed);
                }
            }
        }
        Add(bundle);
        return found;
    }

    public byte[] ToBytes() => JsonSerializer.SerializeToUtf8Bytes(entries);

    internal static BundleManifest Read(AssetSource source) => new(JsonSerializer.Deserialize<Dictionary<string, Entry>>(source.Bytes)!);

    /// <summary>What the manifest says about a bundle.</summary>
    /// <param name="Needs">Bundles that must be open before this one's assets are loaded.</param>
    public sealed record Entry(string Hash, string[] Needs);
}

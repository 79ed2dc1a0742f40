using System.Text.Json;

namespace Vantor.Engine;

/// <summary>All bundles of a set: what each builds on, and a hash by which a changed one is known.</summary>
public sealed class BundleManifest(IReadOnlyDictionary<string, BundleManifest.Entry> entries) : EngineObject
{
    /// <summary>The manifest's own name in the bundle that holds it.</summary>
    public const string AssetName = "AssetBundleManifest";

    /// <summary>In the order in which the set was packed.</summary>
    public IReadOnlyList<string> Bundles { get; } = [.. entries.Keys];

    /// <summary>Empty for an unknown bundle.</summary>
    public string HashOf(string bundle) => entries.TryGetValue(bundle, out var entry) ? entry.Hash : "";

    public IReadOnlyList<string> DirectDependencies(string bundle) => entries.TryGetValue(bundle, out var entry) ? entry.Needs : [];

    /// <summary>Direct and indirect ones, each once, without the bundle itself.</summary>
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

    /// <param name="Needs">Bundles that must be open before this one's assets are loaded.</param>
    public sealed record Entry(string Hash, string[] Needs);
}

namespace Vantor.ContentBuilder;

/// <summary>Something to pack: its name in the bundle, the files that it is made from (none for a stand-in), and how.</summary>
internal sealed record SourceAsset(string Name, IReadOnlyList<string> Files, Func<byte[]> Make)
{
    private readonly Lazy<byte[]> _bytes = new(Make);

    /// <summary>Made when first asked for, once for all that have the same under other names.</summary>
    public byte[] Bytes => _bytes.Value;
}

namespace Vantor.ContentBuilder;

/// <summary>
/// An asset to be packed: its name in the bundle, its source files, and the function that makes it. A stand-in for a missing asset has no source files.
/// </summary>
internal sealed record SourceAsset(string Name, IReadOnlyList<string> Files, Func<byte[]> Make)
{
    private readonly Lazy<byte[]> _bytes = new(Make);

    /// <summary>Content of the asset, made when it is first needed. Copies of this record share the content.</summary>
    public byte[] Bytes => _bytes.Value;
}

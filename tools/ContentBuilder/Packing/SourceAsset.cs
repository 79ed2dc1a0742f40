namespace Vantor.ContentBuilder;

/// <summary>Something to pack: its name in the bundle, the files that it is made from (none for a stand-in), and how.</summary>
internal sealed record SourceAsset(string Name, IReadOnlyList<string> Files, Func<byte[]> Read);

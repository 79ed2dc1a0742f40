namespace Vantor.Data.Scheme;

/// <summary>
/// Marks the record that a whole design table is read into, and names the table's files. <c>SerializeClass</c> gets a
/// reader and a writer for it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(params string[] files) : Attribute
{
    public IReadOnlyList<string> Files { get; } = files;

    /// <summary>Whoever reads a file that ends too early keeps the members before its end.</summary>
    public bool KeepsPartialRead { get; init; }
}

namespace Vantor.Data.Scheme;

/// <summary>
/// Marks the record that represents a whole design table, and names the table's files.
/// A reader and a writer for the record are generated in <c>SerializeClass</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(params string[] files) : Attribute
{
    public IReadOnlyList<string> Files { get; } = files;

    /// <summary>Whether a file that ends too early sets the members before its end instead of none. Reading throws in both cases.</summary>
    public bool KeepsPartialRead { get; init; }
}

namespace Vantor.Data.Scheme;

/// <summary>
/// Marks the record that represents a whole design table, and names the table's files.
/// A reader and a writer for the record are generated in <c>SerializeClass</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TableAttribute(params string[] files) : Attribute
{
    public IReadOnlyList<string> Files { get; } = files;

    /// <summary>Whether fields that were read before an error keep their values. Reading throws an exception in both cases.</summary>
    public bool KeepsPartialRead { get; init; }
}

namespace Vantor.Data.Scheme;

/// <summary>Marks the id of a row in the given table, or a list of such ids. 0 and negative ids mean none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowOfAttribute(Type table) : Attribute
{
    public Type Table => table;
}

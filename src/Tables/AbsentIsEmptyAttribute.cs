namespace Vantor.Data.Scheme;

/// <summary>Marks a field whose null is written to the table's file as an empty array or record. Without the mark, writing null fails.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AbsentIsEmptyAttribute : Attribute;

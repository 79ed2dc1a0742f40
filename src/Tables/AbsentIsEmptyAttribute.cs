namespace Vantor.Data.Scheme;

/// <summary>Marks a field that can be null. <see cref="SerializeClass"/> writes null as an empty array or record. Without the mark, writing null fails.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AbsentIsEmptyAttribute : Attribute;

namespace Vantor.Data.Scheme;

/// <summary>Marks the field that contains the row's own key in its dictionary.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowIdAttribute : Attribute;

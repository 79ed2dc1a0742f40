namespace Vantor.Data.Scheme;

/// <summary>Marks the member that repeats the key under which a dictionary holds the row.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RowIdAttribute : Attribute;

namespace Vantor.Data.Scheme;

/// <summary>Marks a field with the id of an item. In many tables, a negative id stands for a resource, such as -1 for gold.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemIdAttribute : Attribute;

namespace Vantor.Data.Scheme;

/// <summary>Marks the id of an item. Resources are items too: the type of one, or minus its type where items stand beside it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemIdAttribute : Attribute;

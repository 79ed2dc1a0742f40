namespace Vantor.Data.Scheme;

/// <summary>Marks the id of an item. It can also be the type of a resource, which is negated in members that hold both items and resources.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemIdAttribute : Attribute;

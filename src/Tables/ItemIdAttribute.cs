namespace Vantor.Data.Scheme;

/// <summary>Marks the id of an item. Many tables also allow a resource there, by its negated type: -1 for gold.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemIdAttribute : Attribute;

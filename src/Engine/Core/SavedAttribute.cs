namespace Vantor.Engine;

/// <summary>A private field of a component that belongs to its template: copies of the component begin with its value. Public fields always do.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

namespace Vantor.Engine;

/// <summary>
/// Marks a private field of a component as part of a template: copies of the component start with its value. Public fields are
/// always copied.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

namespace Vantor.Engine;

/// <summary>Marks a private field whose value is copied when its component is copied. Public fields are always copied.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

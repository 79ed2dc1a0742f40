namespace Vantor.Engine;

/// <summary>Marks a field of a system that its <see cref="SystemGroup"/> sets: to the filter or the shared object of the field's type.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectedAttribute : Attribute;

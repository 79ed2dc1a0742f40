namespace Vantor.Engine;

/// <summary>Marks a field that a <see cref="SystemGroup"/> sets for its systems: to an entity filter, or to the shared object of the field's type.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectedAttribute : Attribute;

namespace Vantor.Engine;

/// <summary>
/// Marks a field of a system that its <see cref="SystemGroup"/> sets: to an entity filter, or to the object of the field's type that was passed to
/// <see cref="SystemGroup.Inject"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectedAttribute : Attribute;

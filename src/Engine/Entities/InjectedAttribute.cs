namespace Vantor.Engine;

/// <summary>
/// Marks a field of an <see cref="ISystem"/> that the <see cref="SystemGroup"/> sets. The value is an entity filter, or the object of the field's
/// type that was passed to <see cref="SystemGroup.Inject"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class InjectedAttribute : Attribute;

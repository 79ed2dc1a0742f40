/// <summary>
/// Marks the static method that reads a value of its class from the text that the <see cref="ToStringAttribute"/> method has written.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromStringAttribute : Attribute;

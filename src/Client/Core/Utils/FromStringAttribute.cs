/// <summary>Marks the static method that reads a value of its class from what <see cref="ToStringAttribute"/> has written.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromStringAttribute : Attribute;

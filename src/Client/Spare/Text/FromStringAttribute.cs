/// <summary>Marks the static method that converts a text back to a value of its class. <see cref="ToStringAttribute"/> marks the opposite method.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromStringAttribute : Attribute;

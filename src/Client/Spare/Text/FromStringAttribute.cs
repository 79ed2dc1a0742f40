/// <summary>Marks a class's static method that creates an object of this class from a text. <see cref="ToStringAttribute"/> is for the opposite direction.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromStringAttribute : Attribute;

/// <summary>Marks a class's static method that creates an object of this class from a text.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromStringAttribute : Attribute;

/// <summary>Marks the static method with which <see cref="Vantor.StringExtention.ConverToString"/> converts a value of its class to text.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ToStringAttribute : Attribute;

/// <summary>Marks the static method that writes a value of its class for <see cref="Vantor.StringExtention.ConverToString"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ToStringAttribute : Attribute;

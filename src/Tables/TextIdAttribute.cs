namespace Vantor.Data.Scheme;

/// <summary>Marks the number of a text that the player sees, 0 for none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextIdAttribute : Attribute;

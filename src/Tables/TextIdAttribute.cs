namespace Vantor.Data.Scheme;

/// <summary>Marks the id of a text that players see; 0 means no text.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextIdAttribute : Attribute;

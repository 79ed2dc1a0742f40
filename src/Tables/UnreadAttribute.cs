namespace Vantor.Data.Scheme;

/// <summary>Marks what no rule reads: changing it changes nothing, so tables leave it out. Whoever begins to read it takes the mark off.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnreadAttribute : Attribute;

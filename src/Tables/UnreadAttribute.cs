namespace Vantor.Data.Scheme;

/// <summary>Marks a member that nothing reads yet: changing it has no effect, so tables omit it. Remove the mark when you use the member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnreadAttribute : Attribute;

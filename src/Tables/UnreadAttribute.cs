namespace Vantor.Data.Scheme;

/// <summary>Marks a member that nothing reads yet, so tables must omit it. Remove the mark when you use the member.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnreadAttribute : Attribute;

namespace Vantor.Data.Scheme;

/// <summary>
/// Marks a member that nothing reads yet: changing it has no effect, so tables omit it. Without a comment, its exact meaning isn't known. Remove the mark
/// when you use the member.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UnreadAttribute : Attribute;

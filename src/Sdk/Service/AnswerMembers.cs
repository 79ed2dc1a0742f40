using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads the JSON answers of services.</summary>
internal static class AnswerMembers
{
    /// <summary>Returns a member that must exist in an answer, but may be null.</summary>
    /// <exception cref="KeyNotFoundException">The member is missing.</exception>
    public static JsonNode? Member(this JsonNode answer, string name) =>
        answer.AsObject().TryGetPropertyValue(name, out var member) ? member : throw new KeyNotFoundException(name);
}

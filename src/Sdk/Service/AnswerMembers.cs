using System.Text.Json.Nodes;

namespace Vantor.SDK;

internal static class AnswerMembers
{
    /// <summary>What must stand in an answer, but may be null there.</summary>
    /// <exception cref="KeyNotFoundException">It isn't there.</exception>
    public static JsonNode? Member(this JsonNode answer, string name) =>
        answer.AsObject().TryGetPropertyValue(name, out var member) ? member : throw new KeyNotFoundException(name);
}

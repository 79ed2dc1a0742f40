using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The answer of one of the smaller services, such as agreements or ratings, as read from its JSON text.</summary>
/// <param name="Code">0 for success; otherwise the service's own code, the HTTP status, or one of the constants below.</param>
/// <param name="Answer">The answer; null if there is none, or if it can't be read.</param>
internal sealed record ServiceAnswer(int Code, JsonObject? Answer)
{
    public const int NoConnection = 1001;
    public const int Unreadable = 5001;
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <param name="Code">0 is well; else the service's own, the status, or one of those below.</param>
/// <param name="Answer">Null when there is none, or none that can be read.</param>
internal sealed record ServiceAnswer(int Code, JsonObject? Answer)
{
    public const int NoConnection = 1001;
    public const int Unreadable = 5001;
}

using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>An answer of a <see cref="WebServer"/>.</summary>
internal sealed record WebAnswer(byte[] Body, int Status = 200)
{
    /// <summary>The answer to a request for something that doesn't exist, with status 404.</summary>
    public static WebAnswer Missing { get; } = new([], 404);

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Type of the body, such as "text/html"; empty to send none.</summary>
    public string ContentType { get; init; } = "";

    public static WebAnswer Of(JsonNode json, int status = 200) => new(Encoding.UTF8.GetBytes(json.ToJsonString()), status) { ContentType = "application/json" };

    public static WebAnswer Page(string html) => new(Encoding.UTF8.GetBytes(html)) { ContentType = "text/html; charset=utf-8" };
}

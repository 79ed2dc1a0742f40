using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.LocalServices;

/// <summary>What a <see cref="WebServer"/> says.</summary>
internal sealed record WebAnswer(byte[] Body, int Status = 200)
{
    public static WebAnswer Missing { get; } = new([], 404);

    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Empty where nobody needs to know.</summary>
    public string ContentType { get; init; } = "";

    public static WebAnswer Of(JsonNode json, int status = 200) => new(Encoding.UTF8.GetBytes(json.ToJsonString()), status) { ContentType = "application/json" };

    public static WebAnswer Page(string html) => new(Encoding.UTF8.GetBytes(html)) { ContentType = "text/html; charset=utf-8" };
}

using System.Globalization;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;

namespace Vantor.Net.Tests;

/// <summary>Sends signed requests to the account services like the game does. Tests can make the requests invalid.</summary>
internal sealed class SignedClient(string address, string key, TimeProvider clock) : IDisposable
{
    /// <summary>Id of the game.</summary>
    public const string Game = "10000000001";

    private static readonly string _installation = Guid.NewGuid().ToString();

    private readonly HttpClient _http = new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = 4 << 20 };

    public string Device { get; init; } = RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>Changes each request after it has been signed.</summary>
    public Action<HttpRequestMessage>? ChangeRequest { get; init; }

    /// <summary>Name of a header that is left out of the signature.</summary>
    public string UnsignedHeader { get; init; } = "";

    /// <summary>Returns JSON with a token for a passport: a name with which a player can sign in on several devices. The token is signed with the game's key.</summary>
    public static string CreatePassportToken(string name, string key) =>
        $$"""{"token":"{{name}}.{{Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes($"passport:{name}")))}}"}""";

    /// <summary>Sends a request, and returns the error code (0 for success) and the data of its answer.</summary>
    public (int Code, JsonNode? Data) Ask(string request, string serviceVersion, params (string Name, string Value)[] fields)
    {
        var answer = Send(request, serviceVersion, fields);
        Assert.Equal(200, answer.Status);
        var json = JsonNode.Parse(answer.Text)!;
        return ((int)json["error"]!["code"]!, json["data"]);
    }

    /// <param name="request">Method and path, such as <c>GET /path</c>.</param>
    public (int Status, string Text) Send(string request, string serviceVersion, (string Name, string Value)[] fields, byte[]? file = null)
    {
        var (method, path) = (new HttpMethod(request.Split(' ')[0]), request.Split(' ')[1]);
        var pairs = string.Join('&', fields.Select(static field => $"{field.Name}={Uri.EscapeDataString(field.Value)}"));
        var message = new HttpRequestMessage(method, method == HttpMethod.Get && pairs != "" ? $"{address}{path}?{pairs}" : address + path);
        var signed = new List<(string Name, string Value)> { ("date", clock.GetUtcNow().ToString("ddd, dd MMM yyyy HH:mm:ss 'GMT'", CultureInfo.InvariantCulture)) };
        if (file != null)
        {
            var parts = new MultipartFormDataContent { { new ByteArrayContent(file), "post_file", "log.zip" } };
            Array.ForEach(fields, field => parts.Add(new StringContent(field.Value), field.Name));
            message.Content = parts;
        }
        else if (method != HttpMethod.Get)
        {
            message.Content = new ByteArrayContent(Encoding.ASCII.GetBytes(pairs)) { Headers = { ContentType = new MediaTypeHeaderValue("application/x-www-form-urlencoded") } };
            signed.Add(("Digest", $"SHA-256={Convert.ToBase64String(SHA256.HashData(Encoding.ASCII.GetBytes(pairs)))}"));
        }
        signed.AddRange([("Vantor-UDID", Device), ("Vantor-UIID", _installation), ("Vantor-GameID", Game), ("X-Vantor-NONCE", RandomNumberGenerator.GetInt32(int.MaxValue).ToString())]);
        foreach (var (name, value) in signed.Concat([("X-Vantor-TRACEID", RandomNumberGenerator.GetHexString(32, lowercase: true)), ("User-Agent", "test"), ("Charset", "UTF-8"), ("Vantor-Ver", serviceVersion)]))
        {
            message.Headers.TryAddWithoutValidation(name, value);
        }
        signed.RemoveAll(header => header.Name == UnsignedHeader);
        var text = string.Concat(signed.Select(static header => $"{header.Name.ToLowerInvariant()}: {header.Value}\n")) + $"{method} {message.RequestUri!.PathAndQuery}";
        var signature = Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(text)));
        var names = string.Concat(signed.Select(static header => $"{header.Name.ToLowerInvariant()} "));
        message.Headers.TryAddWithoutValidation("Authorization", $"hmac username=\"{Game}\", algorithm=\"hmac-sha256\", headers=\"{names}request-line\", signature=\"{signature}\"");
        ChangeRequest?.Invoke(message);
        using var answer = _http.Send(message);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return ((int)answer.StatusCode, reader.ReadToEnd());
    }

    public void Dispose() => _http.Dispose();
}

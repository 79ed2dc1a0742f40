using System.Collections.Specialized;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Web;

namespace Vantor.SDK.Tests;

/// <summary>Simulates the publisher's web gateway. Requests without a valid signature are refused.</summary>
internal sealed class Gateway : IDisposable
{
    public const string Key = "the game's key";

    private readonly HttpListener _server;

    public Gateway()
    {
        _server = FreePort.Listen(out var address);
        Address = address.TrimEnd('/');
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Method and path of each call, in order.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Parameters of the last call, from its query or its form.</summary>
    public NameValueCollection LastParameters { get; private set; } = [];

    /// <summary>Status and body of the answer for each path. Other paths are answered with status 404.</summary>
    public Dictionary<string, (int Status, string Body)> Answers { get; } = [];

    public void Dispose() => _server.Close();

    private static bool HasValidHeaders(HttpListenerRequest request, byte[] body)
    {
        // Authorization is: hmac username="…", algorithm="…", headers="…", signature="…". Part 5 has the names of the signed headers, part 7 the signature.
        var parts = request.Headers["Authorization"]!.Split('"');
        var names = parts[5].Split(' ');
        string[] needed = request.HttpMethod == "GET"
            ? ["date", "vantor-udid", "vantor-uiid", "vantor-gameid", "x-vantor-nonce", "request-line"]
            : ["date", "digest", "vantor-udid", "vantor-uiid", "vantor-gameid", "x-vantor-nonce", "request-line"];
        var text = string.Concat(names.SkipLast(1).Select(name => $"{name}: {request.Headers[name]}\n")) + $"{request.HttpMethod} {request.RawUrl}";
        return names.SequenceEqual(needed)
            && parts[7] == Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Key), Encoding.UTF8.GetBytes(text)))
            && (request.HttpMethod == "GET" || request.Headers["Digest"] == "SHA-256=" + Convert.ToBase64String(SHA256.HashData(body)))
            && request.Headers["Vantor-Ver"] == "2.3";
    }

    private async Task Serve()
    {
        while (_server.IsListening)
        {
            var call = await _server.GetContextAsync();
            var body = new MemoryStream();
            await call.Request.InputStream.CopyToAsync(body);
            var path = call.Request.Url!.AbsolutePath;
            LastParameters = HttpUtility.ParseQueryString(call.Request.HttpMethod == "GET" ? call.Request.Url.Query : Encoding.UTF8.GetString(body.ToArray()));
            Calls.Add($"{call.Request.HttpMethod} {path}");
            var (status, answer) = HasValidHeaders(call.Request, body.ToArray()) ? Answers.GetValueOrDefault(path, (404, "")) : (401, "not signed");
            call.Response.StatusCode = status;
            call.Response.Headers["X-Server"] = nameof(Gateway);
            call.Response.Close(Encoding.UTF8.GetBytes(answer), willBlock: true);
        }
    }
}

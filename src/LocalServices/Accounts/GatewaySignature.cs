using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Vantor.LocalServices;

/// <summary>
/// Checks the signature of requests to the account services. The game signs the address and some headers. Except for GET and multipart requests, one
/// of these headers is the digest of the body.
/// </summary>
internal sealed partial class GatewaySignature(string gameKey)
{
    /// <summary>Last entry in the list of signed headers. It stands for the request's method and address, which are signed too.</summary>
    private const string _requestLine = "request-line";

    /// <summary>Returns what is wrong with a request's signature, or null if it is valid.</summary>
    public string? FindFault(WebCall call)
    {
        var authorization = Authorization().Match(call.Header("Authorization"));
        if (!authorization.Success || gameKey == "")
        {
            return "Authorization";
        }
        var signedHeaders = authorization.Groups["headers"].Value.Split(' ');
        var requiredHeaders = new List<string> { "date", "vantor-udid", "vantor-uiid", "vantor-gameid", "x-vantor-nonce" };
        if (call.Method != "GET" && !call.IsMultipart)
        {
            requiredHeaders.Add("digest");
            if (call.Header("Digest") != $"SHA-256={Convert.ToBase64String(SHA256.HashData(call.Body))}")
            {
                return "Digest";
            }
        }
        if (signedHeaders[^1] != _requestLine || requiredHeaders.Exists(name => !signedHeaders.Contains(name) || call.Header(name) == ""))
        {
            return $"signed headers: {string.Join(' ', signedHeaders)}";
        }
        if (authorization.Groups["user"].Value != call.Header("Vantor-GameID"))
        {
            return "username";
        }
        var text = string.Concat(signedHeaders.SkipLast(1).Select(name => $"{name}: {call.Header(name)}\n")) + $"{call.Method} {call.Target}";
        var signature = Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(gameKey), Encoding.UTF8.GetBytes(text)));
        return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(signature), Encoding.ASCII.GetBytes(authorization.Groups["signature"].Value)) ? null : "signature";
    }

    /// <summary>Returns when a request was signed, in seconds since 1970; 0 if its date is missing or invalid.</summary>
    public static long TimeOf(WebCall call) =>
        DateTimeOffset.TryParseExact(call.Header("date"), "ddd, dd MMM yyyy HH:mm:ss 'GMT'", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date) ? date.ToUnixTimeSeconds() : 0;

    [GeneratedRegex("^hmac username=\"(?<user>[^\"]*)\", algorithm=\"hmac-sha256\", headers=\"(?<headers>[^\"]*)\", signature=\"(?<signature>[^\"]*)\"$")]
    private static partial Regex Authorization();
}

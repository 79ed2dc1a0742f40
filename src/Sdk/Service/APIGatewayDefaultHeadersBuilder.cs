using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Vantor.SDK;

/// <summary>Creates the signature for the gateway, the publisher's server in front of its web services.</summary>
internal sealed class APIGatewayDefaultHeadersBuilder(VantorConfiguration configuration) : APIBaseClientHeadersBuilder
{
    public IEnumerable<KeyValuePair<string, string>> Build(HTTPRequest request)
    {
        var headers = new Dictionary<string, string> { ["date"] = DateTimeHelper.ToDefaultString(Now, "ddd, dd MMM yyyy HH:mm:ss 'GMT'") };
        if (request.Method != HTTPRequest.Get)
        {
            AddDigest(headers, request.Body);
        }
        headers["Vantor-UDID"] = UDIDManager.GetUDID(); // the device
        headers["Vantor-UIID"] = UIIDFactory.GetUIID(); // the installation
        headers["Vantor-GameID"] = configuration.GameId;
        headers["X-Vantor-NONCE"] = RandomHelper.RandomUint().ToString(CultureInfo.InvariantCulture);
        headers["Authorization"] = GenerateAuthorization(headers, request);
        headers["X-Vantor-TRACEID"] = RandomHelper.GenerateRandom128bitNumber();
        return headers;
    }

    /// <summary>The server's time or, if it is unknown, the device's. The gateway refuses requests whose time is wrong.</summary>
    private static DateTimeOffset Now
    {
        get
        {
            var clock = ComponentsManager.ShareInstance.GetServerTime();
            var milliseconds = clock?.IsSynchronizedServerTime() == true ? clock.GetSeverTimestamp() : 0;
            return DateTimeHelper.TimestampToUtc(milliseconds > 0 ? milliseconds : SystemClockHelper.CurrentTimeMillis);
        }
    }

    /// <summary>Adds a hash of the body. A form with files gets none, because it is only encoded while it is sent.</summary>
    private static void AddDigest(Dictionary<string, string> headers, HTTPRequestBody? body)
    {
        if ((body == null ? [] : body.Content) is not { } content)
        {
            UniformLogger.Info(nameof(APIGatewayDefaultHeadersBuilder), "The body isn't a text: it has no digest.");
            return;
        }
        headers["Digest"] = "SHA-256=" + Convert.ToBase64String(SHA256.HashData(content));
    }

    private string GenerateAuthorization(Dictionary<string, string> headers, HTTPRequest request)
    {
        if (request.URL == "")
        {
            UniformLogger.Error(nameof(APIGatewayDefaultHeadersBuilder), "Generate authorization error,url is null.");
            return "";
        }
        var signed = headers.Where(static header => header.Value != "").Select(static header => (Name: header.Key.ToLowerInvariant(), header.Value)).ToList();
        var text = string.Concat(signed.Select(static header => $"{header.Name}: {header.Value}\n")) + $"{request.Method} {new Uri(request.URL).PathAndQuery}";
        var names = string.Concat(signed.Select(static header => header.Name + " ")) + "request-line";
        return $"hmac username=\"{configuration.GameId}\", algorithm=\"hmac-sha256\", headers=\"{names}\", signature=\"{GetHmacAlgorithmResult(text)}\"";
    }

    /// <summary>Returns the signature of a text; empty if the game has no key.</summary>
    private string GetHmacAlgorithmResult(string text) =>
        configuration.SecretKey == "" ? "" : Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(configuration.SecretKey), Encoding.UTF8.GetBytes(text)));
}

using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Vantor.LocalServices;

/// <summary>
/// The entrance to the web services. Returns a service's result as {"error":{"code":0},"data":...}. If the service refuses, the code isn't 0, but the HTTP
/// status is still 200. Requests that fail the gateway's own checks get status 400, 401 or 404.
/// </summary>
internal sealed partial class Gateway(string gameKey, ServiceClock clock, Action<string> log)
{
    private const int _badSignatureError = 80000002;
    private const int _badDateError = 80000001;

    private readonly GatewaySignature _signature = new(gameKey);
    private readonly Dictionary<string, (string Version, Func<WebCall, JsonNode?> Answer)> _services = [];

    /// <summary>
    /// Whether to refuse requests whose date differs from the gateway's time by more than five minutes. Off by default, because the device's clock
    /// can be wrong.
    /// </summary>
    public bool ChecksDates { get; set; }

    /// <summary>Adds a service.</summary>
    /// <param name="request">Method and path, such as "GET /ums/member/binding".</param>
    /// <param name="version">The version of the service that clients name in a header; empty if they name none.</param>
    /// <param name="answer">Returns the data of the answer, or null if there is none.</param>
    public void Add(string request, string version, Func<WebCall, JsonNode?> answer) => _services[request] = (version, answer);

    public WebAnswer Answer(WebCall call)
    {
        if (_signature.FindFault(call) is { } fault)
        {
            log($"gateway: {call.Path} has an invalid signature: {fault}");
            return Refuse(_badSignatureError);
        }
        const int maxSecondsApart = 300;
        if (ChecksDates && Math.Abs(GatewaySignature.TimeOf(call) - clock.Seconds) > maxSecondsApart)
        {
            return Refuse(_badDateError);
        }
        if (!_services.TryGetValue($"{call.Method} {call.Path}", out var service))
        {
            log($"gateway: no service answers {call.Method} {call.Path}");
            return WebAnswer.Missing;
        }
        if (FindWrongHeader(call, service.Version) is { } header)
        {
            log($"gateway: in {call.Path}, the header {header} is missing or wrong");
            return new WebAnswer([], 400);
        }
        try
        {
            return Respond(0, service.Answer(call));
        }
        catch (RefusedException refusal)
        {
            log($"gateway: {call.Path} is refused: {refusal.Reason}");
            return Respond((int)refusal.Reason, refusal.Details);
        }
    }

    /// <summary>Returns the first required header that is missing or wrong, or null if all are right. Doesn't check the signature.</summary>
    private static string? FindWrongHeader(WebCall call, string version) => call switch
    {
        _ when !TraceIdPattern().IsMatch(call.Header("X-Vantor-TRACEID")) => "X-Vantor-TRACEID",
        _ when !uint.TryParse(call.Header("X-Vantor-NONCE"), out _) => "X-Vantor-NONCE",
        _ when GatewaySignature.TimeOf(call) == 0 => "date",
        _ when call.Header("User-Agent") == "" => "User-Agent",
        _ when call.Header("Charset") != "UTF-8" => "Charset",
        _ when call.Header("Vantor-Ver") != version => "Vantor-Ver",
        _ => null,
    };

    /// <summary>Refuses a request whose signature or date is wrong.</summary>
    private static WebAnswer Refuse(int code) => WebAnswer.Of(new JsonObject { ["type"] = "api_gateway", ["code"] = code }, 401);

    private static WebAnswer Respond(int code, JsonNode? data)
    {
        var answer = new JsonObject { ["error"] = new JsonObject { ["code"] = code } };
        if (data != null)
        {
            answer["data"] = data;
        }
        return WebAnswer.Of(answer);
    }

    [GeneratedRegex("^[0-9a-f]{32}$")]
    private static partial Regex TraceIdPattern();
}

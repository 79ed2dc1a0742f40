using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>
/// Sends signed requests to a service that may have several servers: one that can't be reached gives way to the next, and one that
/// has answered is asked first from then on.
/// </summary>
internal sealed class APIBaseClient
{
    private readonly HTTPClient _http = new();
    private readonly IReadOnlyList<string> _prefixes;
    private readonly Action<string> _answered;

    private APIBaseClient(IReadOnlyList<string> prefixes, APIBaseClientHeadersBuilder? headers, Action<string> answered)
    {
        (_prefixes, _answered) = (prefixes, answered);
        if (headers != null)
        {
            _http.AddHTTPInterceptor(new HeadersInterceptor(headers));
        }
        _http.AddHTTPInterceptor(new HTTPLogInterceptor());
        _http.AddHTTPInterceptor(new EventCollectionLogInterceptor());
    }

    /// <summary>For the maker's gateway, with its servers as they are known now.</summary>
    public static APIBaseClient CreateGateway(VantorConfiguration configuration)
    {
        var servers = ServiceURLBuilderManager.SharedInstance;
        return new(servers.GetPrefixes(RuleType.APIGATEWAY), new APIGatewayDefaultHeadersBuilder(configuration), prefix => servers.SetPickPrefix(RuleType.APIGATEWAY, prefix));
    }

    /// <summary>For one address. Without it, requests bring theirs with them.</summary>
    public static APIBaseClient Create(string baseUrl = "", APIBaseClientHeadersBuilder? headers = null) => new([baseUrl], headers, static _ => { });

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _http.AddHTTPInterceptor(interceptor);

    /// <exception cref="HTTPException">No server has answered, or one with a status of 400 or more, except 401.</exception>
    public async Task<HTTPResponse> Send(HTTPRequest request)
    {
        for (var i = 0; ; i++)
        {
            var isLast = i >= _prefixes.Count - 1;
            request.Domain = _prefixes.ElementAtOrDefault(i) ?? "";
            try
            {
                var response = await _http.Request(request);
                CheckClock(response);
                _answered(request.Domain);
                return response;
            }
            catch (HTTPException error) when (error.IsNotReached && !isLast)
            {
                UniformLogger.Info(nameof(APIBaseClient), "the next server");
            }
            catch (HTTPException error) when (!error.IsNotReached && isLast)
            {
                _answered(request.Domain);
                throw;
            }
        }
    }

    /// <summary>The gateway refuses what seems to come from another time: then the clock is set.</summary>
    private static void CheckClock(HTTPResponse response)
    {
        const int unauthorised = 401;
        const long wrongTime = 80000001;
        if (response.Code != unauthorised)
        {
            return;
        }
        try
        {
            if (JsonNode.Parse(response.Body) is JsonObject refusal && (string?)refusal["type"] == "api_gateway" && (long?)refusal["code"] == wrongTime)
            {
                if (ComponentsManager.ShareInstance.GetServerTime() is { } time)
                {
                    time.SyncServerTime().Forget();
                }
                else
                {
                    UniformLogger.Warn(nameof(APIBaseClient), "serverTimeModule is null.");
                }
            }
        }
        catch (Exception)
        {
            // another kind of refusal
        }
    }

    private sealed class HeadersInterceptor(APIBaseClientHeadersBuilder builder) : HTTPInterceptor
    {
        public void InterceptRequest(HTTPRequest request)
        {
            foreach (var (name, value) in builder.Build(request))
            {
                request.Headers[name] = value;
            }
        }
    }
}

using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Base class of clients for smaller services. Answers are JSON with an error code.</summary>
internal abstract class SimpleServiceClient
{
    private readonly APIBaseClient _client;

    /// <param name="apiVersion">Version of the service. With the gateway, it is only sent if the subclass adds an <see cref="APIVersionInterceptor"/>.</param>
    /// <param name="useGateway">Whether to send requests to the gateway, the publisher's common server for most services.</param>
    /// <param name="baseUrl">The service's own address, which is only used without the gateway.</param>
    protected SimpleServiceClient(VantorConfiguration configuration, string apiVersion, string baseUrl, bool useGateway = true)
    {
        _client = useGateway ? new APIGatewayMultiLinkAPIBaseClient(configuration) : new SingleLinkAPIBaseClient(baseUrl, new SignHeadersBuilder(new(configuration, apiVersion)));
        _client.AddHTTPInterceptor(new HTTPCustomCommonInterceptor());
    }

    protected void AddHTTPInterceptor(HTTPInterceptor interceptor) => _client.AddHTTPInterceptor(interceptor);

    protected async Task<ServiceAnswer> Send(HTTPRequest request)
    {
        try
        {
            var response = await _client.Send(request);
            return response.IsSuccess ? ReadAnswer(response.Body) : new(response.Code, null);
        }
        catch (HTTPException)
        {
            return new(ServiceAnswer.NoConnection, null);
        }
    }

    /// <summary>Sends a request. Returns the result from the answer, or the default value after an error.</summary>
    /// <param name="listener">Converts the answer to the error that is returned.</param>
    /// <param name="readResult">Reads the result from an answer.</param>
    protected async Task<(VantorError Error, T? Result)> Ask<T>(HTTPRequest request, VantorServiceClientResponseListener listener, Func<JsonObject, T> readResult)
    {
        var answer = await Send(request);
        if (answer.Code != 0)
        {
            return (listener.OnFinished(answer), default);
        }
        try
        {
            return (VantorError.NoneError, readResult(answer.Answer!));
        }
        catch (Exception error) // a malformed answer can cause any kind of exception
        {
            UniformLogger.Warn(GetType().Name, $"{request.Path}: {error.GetType().Name}");
            return (listener.OnIncomplete(), default);
        }
    }

    /// <summary>Sends a request that has no result, and returns its outcome.</summary>
    protected async Task<VantorError> Ask(HTTPRequest request, VantorServiceClientResponseListener listener) => listener.OnFinished(await Send(request));

    private static ServiceAnswer ReadAnswer(string body)
    {
        try
        {
            var answer = (JsonObject)JsonNode.Parse(body)!;
            var code = (int)answer["error"]!["code"]!;
            UniformLogger.Info(nameof(SimpleServiceClient), $"APIGatewayCallback errorCode:{code}");
            return new(code, answer);
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(nameof(SimpleServiceClient), $"an answer can't be read: {error.Message}");
            return new(ServiceAnswer.Unreadable, null);
        }
    }
}

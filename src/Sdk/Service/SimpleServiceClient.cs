using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The base of the smaller services: agreements, ratings, reports, push. They answer with JSON that has a code in it.</summary>
internal abstract class SimpleServiceClient
{
    private readonly APIBaseClient _client;

    /// <param name="baseUrl">The service's own address. It is asked there only if it doesn't stand behind the gateway.</param>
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
            return response.IsSuccess ? Read(response.Body) : new(response.Code, null);
        }
        catch (HTTPException)
        {
            return new(ServiceAnswer.NoConnection, null);
        }
    }

    /// <param name="onSuccess">Takes out of the answer what the caller wants to know.</param>
    /// <returns>Nothing when there is an error.</returns>
    protected async Task<(VantorError Error, T? Result)> Ask<T>(HTTPRequest request, VantorServiceClientResponseListener listener, Func<JsonObject, T> onSuccess)
    {
        var answer = await Send(request);
        if (answer.Code != 0)
        {
            return (listener.OnFinished(answer), default);
        }
        try
        {
            return (VantorError.NoneError, onSuccess(answer.Answer!));
        }
        catch (Exception error) // an answer can be wrong in every way
        {
            UniformLogger.Warn(GetType().Name, $"{request.Path}: {error.GetType().Name}");
            return (listener.OnIncomplete(), default);
        }
    }

    protected async Task<VantorError> Ask(HTTPRequest request, VantorServiceClientResponseListener listener) => listener.OnFinished(await Send(request));

    private static ServiceAnswer Read(string body)
    {
        try
        {
            var answer = (JsonObject)JsonNode.Parse(body)!;
            var code = (int)answer["error"]!["code"]!;
            UniformLogger.Info(nameof(SimpleServiceClient), $"APIGatewayCallback errorCode:{code}");
            return new(code, answer);
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(nameof(SimpleServiceClient), $"an answer can't be read: {error.Message}");
            return new(ServiceAnswer.Unreadable, null);
        }
    }
}

namespace Vantor.SDK;

/// <summary>Calls services behind the gateway, and says by a code of the request layer what has become of it.</summary>
internal class ServiceAPIGatewayClient(VantorConfiguration configuration)
{
    private static readonly HTTPRequestConfig _once = new(ShouldRetry: false);

    private readonly APIGatewayMultiLinkAPIBaseClient _apiGateway = new(configuration);

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _apiGateway.AddHTTPInterceptor(interceptor);

    /// <returns>The answer's text, empty if there was an error.</returns>
    public async Task<(VantorError Error, string Text)> Call(ServiceRequest request)
    {
        var path = request.ServiceURLBuilder.Path;
        HTTPRequest? sent = request.Method switch
        {
            RequestMethod.GET => new(HTTPRequest.Get, path) { Queries = request.Parameters, Headers = request.Heads, Config = _once },
            RequestMethod.POST or RequestMethod.PUT or RequestMethod.PATCH =>
                new(HTTPRequest.Post, path) { Queries = request.Queries, Body = new HTTPFormDataRequestBody(request.Parameters), Headers = request.Heads, Config = _once },
            _ => null,
        };
        if (sent == null)
        {
            return (new(VantorError.NoAddress), "");
        }
        try
        {
            var response = await _apiGateway.Send(sent);
            UniformLogger.Info(nameof(ServiceAPIGatewayClient), "OnResponse");
            return response.Code == 200 ? (VantorError.NoneError, response.Body) : (new(VantorError.Refused), "");
        }
        catch (HTTPException error)
        {
            UniformLogger.Info(nameof(ServiceAPIGatewayClient), "OnConnectionError");
            return (new(error.Error is HTTPException.NoDomain or HTTPException.Unsupported ? VantorError.NoAddress : VantorError.NoConnection), "");
        }
    }
}

namespace Vantor.SDK;

/// <summary>Calls services through the gateway, the publisher's server in front of its web services.</summary>
internal class ServiceAPIGatewayClient(VantorConfiguration configuration)
{
    private static readonly HTTPRequestConfig _withoutRetry = new(ShouldRetry: false);

    private readonly APIGatewayMultiLinkAPIBaseClient _apiGateway = new(configuration);

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _apiGateway.AddHTTPInterceptor(interceptor);

    /// <summary>Sends a request. Returns the text of the answer, which is empty after an error.</summary>
    public async Task<(VantorError Error, string Text)> Call(ServiceRequest request)
    {
        var path = request.ServiceURLBuilder.Path;
        HTTPRequest? httpRequest = request.Method switch
        {
            RequestMethod.GET => new(HTTPRequest.Get, path) { Queries = request.Parameters, Headers = request.Headers, Config = _withoutRetry },
            RequestMethod.POST or RequestMethod.PUT or RequestMethod.PATCH => // all of these are sent as POST
                new(HTTPRequest.Post, path) { Queries = request.Queries, Body = new HTTPFormDataRequestBody(request.Parameters), Headers = request.Headers, Config = _withoutRetry },
            _ => null,
        };
        if (httpRequest == null)
        {
            return (new(VantorError.NoAddress), ""); // this code also stands for unsupported methods
        }
        try
        {
            var response = await _apiGateway.Send(httpRequest);
            UniformLogger.Info(nameof(ServiceAPIGatewayClient), "OnResponse");
            return response.Code == 200 ? (VantorError.NoneError, response.Body) : (new(VantorError.UnexpectedStatus), "");
        }
        catch (HTTPException error)
        {
            UniformLogger.Info(nameof(ServiceAPIGatewayClient), "OnConnectionError");
            return (new(error.Error is HTTPException.NoDomain or HTTPException.Unsupported ? VantorError.NoAddress : VantorError.NoConnection), "");
        }
    }
}

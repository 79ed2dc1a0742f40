namespace Vantor.SDK;

/// <summary>The client for older services. Their responses have no common format, so it returns them as text.</summary>
internal sealed class LegacyServiceClient
{
    private const int _defaultTimeoutMilliseconds = 15_000;

    private readonly APIBaseClient _apiBaseClient;
    private readonly bool _shouldRetry;

    public LegacyServiceClient(APIBaseClient apiBaseClient, bool shouldRetry)
    {
        (_apiBaseClient, _shouldRetry) = (apiBaseClient, shouldRetry);
        AddHTTPInterceptor(new HTTPHeadersInterceptor());
    }

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _apiBaseClient.AddHTTPInterceptor(interceptor);

    /// <summary>Sends a GET request. If there is no error, the returned status is 200, or 304 if the content hasn't changed.</summary>
    /// <param name="connectTimeOut">Milliseconds until a connection attempt is given up.</param>
    /// <param name="readTimeOut">Milliseconds until waiting for an answer is given up.</param>
    public Task<(VantorError Error, int StatusCode, string Text)> GetRequest(
        string url, IReadOnlyDictionary<string, string> parameters, int connectTimeOut, int readTimeOut, HTTPRequestHeaders headers) =>
        Request(new(HTTPRequest.Get, url) { Queries = parameters, Headers = headers, Config = new(connectTimeOut, readTimeOut, _shouldRetry) });

    /// <summary>
    /// Sends a GET request, and also returns the headers of the response, which are null after an error. Every status except 200 is an error.
    /// </summary>
    /// <param name="isPrivate">Whether the response contains personal data and must not be logged.</param>
    public async Task<(VantorError Error, HTTPResponseHeaders? Headers, string Text)> GetRequest(
        string url, IReadOnlyDictionary<string, string> parameters, int readTimeOut, HTTPRequestHeaders headers, bool isPrivate = false)
    {
        var (error, response) = await Send(new(HTTPRequest.Get, url) { Queries = parameters, Headers = headers, Config = new(0, readTimeOut, _shouldRetry), IsPrivate = isPrivate });
        if (response == null)
        {
            return (error, null, "");
        }
        return response.Code == 200 ? (error, response.Headers, response.Body) : (new(VantorError.Refused), null, "");
    }

    /// <inheritdoc cref="GetRequest(string, IReadOnlyDictionary{string, string}, int, int, HTTPRequestHeaders)"/>
    public Task<(VantorError Error, int StatusCode, string Text)> PostRequest(
        string url, IReadOnlyDictionary<string, string> queries, IReadOnlyDictionary<string, string> parameters, HTTPRequestHeaders headers,
        int connectTimeOut = _defaultTimeoutMilliseconds, int readTimeOut = _defaultTimeoutMilliseconds) =>
        Request(new(HTTPRequest.Post, url) { Queries = queries, Body = new HTTPFormDataRequestBody(parameters), Headers = headers, Config = new(connectTimeOut, readTimeOut, _shouldRetry) });

    private async Task<(VantorError Error, int StatusCode, string Text)> Request(HTTPRequest request)
    {
        var (error, response) = await Send(request);
        if (response == null)
        {
            return (error, 0, "");
        }
        return response.Code is 200 or 304 ? (error, response.Code, response.Body) : (new(VantorError.Refused), response.Code, "");
    }

    private async Task<(VantorError Error, HTTPResponse? Response)> Send(HTTPRequest request)
    {
        UniformLogger.Info("VantorService", $"readTimeOut:{request.Config.ReadTimeOut}");
        try
        {
            return (VantorError.NoneError, await _apiBaseClient.Send(request));
        }
        catch (HTTPException)
        {
            return (new(VantorError.NoConnection), null);
        }
    }
}

namespace Vantor.SDK;

/// <summary>The client for older services. Their answers have no common format, so it returns them as text.</summary>
internal sealed partial class LegacyServiceClient
{
    private readonly APIBaseClient _apiBaseClient;
    private readonly bool _shouldRetry;

    public LegacyServiceClient(APIBaseClient apiBaseClient, bool shouldRetry)
    {
        (_apiBaseClient, _shouldRetry) = (apiBaseClient, shouldRetry);
        AddHTTPInterceptor(new HTTPHeadersInterceptor());
    }

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _apiBaseClient.AddHTTPInterceptor(interceptor);

    /// <summary>
    /// Sends a GET request. Every status except 200 is an error. After an error, the headers are null and the text is empty.
    /// </summary>
    /// <param name="readTimeOut">Milliseconds that each attempt may take.</param>
    /// <param name="isPrivate">Whether the answer contains personal data and must not be logged.</param>
    public async Task<(VantorError Error, HTTPResponseHeaders? Headers, string Text)> GetRequest(
        string url, IReadOnlyDictionary<string, string> parameters, int readTimeOut, HTTPRequestHeaders headers, bool isPrivate = false)
    {
        var (error, response) = await Send(new(HTTPRequest.Get, url) { Queries = parameters, Headers = headers, Config = new(ConnectTimeOut: 0, readTimeOut, _shouldRetry), IsPrivate = isPrivate });
        if (response == null)
        {
            return (error, null, "");
        }
        return response.Code == 200 ? (error, response.Headers, response.Body) : (new(VantorError.UnexpectedStatus), null, "");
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

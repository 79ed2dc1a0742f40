namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class LegacyServiceClient
{
    private const int _defaultTimeoutMilliseconds = 15_000;

    /// <summary>Sends a GET request. If there is no error, the returned status is 200, or 304 if the content hasn't changed.</summary>
    /// <param name="connectTimeOut">Milliseconds for connecting. Each attempt may take this time plus readTimeOut.</param>
    /// <param name="readTimeOut">Milliseconds for the answer.</param>
    public Task<(VantorError Error, int StatusCode, string Text)> GetRequest(
        string url, IReadOnlyDictionary<string, string> parameters, int connectTimeOut, int readTimeOut, HTTPRequestHeaders headers) =>
        Request(new(HTTPRequest.Get, url) { Queries = parameters, Headers = headers, Config = new(connectTimeOut, readTimeOut, _shouldRetry) });

    /// <summary>Sends a POST request with a form. If there is no error, the returned status is 200 or 304.</summary>
    /// <param name="queries">Parameters in the address.</param>
    /// <param name="parameters">Fields of the form.</param>
    /// <param name="connectTimeOut">Milliseconds for connecting. Each attempt may take this time plus readTimeOut.</param>
    /// <param name="readTimeOut">Milliseconds for the answer.</param>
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
        return response.Code is 200 or 304 ? (error, response.Code, response.Body) : (new(VantorError.UnexpectedStatus), response.Code, "");
    }
}

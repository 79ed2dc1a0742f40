namespace Vantor.SDK;

/// <summary>For the older services, whose answers tell nothing in a common way: their text is the caller's to read.</summary>
internal sealed class LegacyServiceClient
{
    private readonly APIBaseClient _client;
    private readonly bool _shouldRetry;

    internal LegacyServiceClient(APIBaseClient client, bool shouldRetry)
    {
        (_client, _shouldRetry) = (client, shouldRetry);
        client.AddHTTPInterceptor(new MakerInterceptor());
    }

    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _client.AddHTTPInterceptor(interceptor);

    /// <returns>No answer when there is an error. A status of 304 is none, and has no body.</returns>
    public async Task<(VantorError Error, HTTPResponse? Response)> Send(HTTPRequest request)
    {
        try
        {
            var response = await _client.Send(request with { ShouldRetry = _shouldRetry });
            return response.Code is 200 or 304 ? (VantorError.NoneError, response) : (new(VantorError.Refused), null);
        }
        catch (HTTPException)
        {
            return (new(VantorError.NoConnection), null);
        }
    }

    /// <summary>Only the maker's own servers hear who asks.</summary>
    private sealed class MakerInterceptor : HTTPInterceptor
    {
        public void InterceptRequest(HTTPRequest request)
        {
            if (ServiceAddress.IsTrusted(request.URL))
            {
                request.Headers.Add("User-Agent", UserAgentGenerator.Generate());
            }
        }
    }
}

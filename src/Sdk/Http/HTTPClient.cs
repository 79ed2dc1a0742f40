namespace Vantor.SDK;

/// <summary>Sends requests to the maker's services, and lets others see each attempt.</summary>
internal sealed class HTTPClient
{
    private readonly List<HTTPInterceptor> _interceptors = [];

    /// <summary>They run in the order in which they came.</summary>
    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _interceptors.Add(interceptor);

    /// <exception cref="HTTPException">There was no answer, or a status of 400 or more, except 401.</exception>
    public Task<HTTPResponse> Request(HTTPRequest request) => new HTTPCall(_interceptors, request).Execute();
}

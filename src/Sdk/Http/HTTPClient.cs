namespace Vantor.SDK;

/// <summary>Sends requests to web services, and passes each attempt to the interceptors.</summary>
internal sealed class HTTPClient
{
    private readonly List<HTTPInterceptor> _interceptors = [];

    /// <summary>Adds an interceptor. Interceptors run in the order in which they were added.</summary>
    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _interceptors.Add(interceptor);

    /// <summary>Sends a request. An answer with the status 401 is returned as well, because its text says why the service has refused.</summary>
    /// <exception cref="HTTPException">There was no answer, or another status of 400 or more.</exception>
    public Task<HTTPResponse> Request(HTTPRequest request) => new HTTPCall(_interceptors, request).Execute();
}

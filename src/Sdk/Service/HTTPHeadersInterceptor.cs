namespace Vantor.SDK;

/// <summary>Adds the User-Agent, with the game and the SDK's version, but only to requests to the servers of the publisher.</summary>
internal sealed class HTTPHeadersInterceptor : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request)
    {
        if (ServiceAddress.IsTrusted(request.URL))
        {
            UniformLogger.Info(nameof(HTTPHeadersInterceptor), $"{request.URLWithoutQuery} is on a server of the publisher");
            request.Headers.AddHeader("User-Agent", UserAgentGenerator.Generate());
        }
    }
}

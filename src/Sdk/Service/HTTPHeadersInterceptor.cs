namespace Vantor.SDK;

/// <summary>Only the maker's own servers hear which game and SDK asks.</summary>
internal sealed class HTTPHeadersInterceptor : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request)
    {
        if (ServiceAddress.IsTrusted(request.URL))
        {
            UniformLogger.Info(nameof(HTTPHeadersInterceptor), $"{request.URLWithoutQuery} contains a domain of the maker's");
            request.Headers.AddHeader("User-Agent", UserAgentGenerator.Generate());
        }
    }
}

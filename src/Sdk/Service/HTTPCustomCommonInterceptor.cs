namespace Vantor.SDK;

/// <summary>Adds the User-Agent header to each request.</summary>
internal sealed class HTTPCustomCommonInterceptor : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeader("User-Agent", UserAgentGenerator.Generate());
}

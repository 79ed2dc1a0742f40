namespace Vantor.SDK;

/// <summary>Tells the maker's services which game and SDK asks.</summary>
internal sealed class HTTPCustomCommonInterceptor : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeader("User-Agent", UserAgentGenerator.Generate());
}

namespace Vantor.SDK;

/// <summary>Puts the headers on each attempt of a request: they say when it was made.</summary>
internal sealed class APIBaseClientHeadersInterceptor(APIBaseClientHeadersBuilder builder) : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeaders(builder.Build(request));
}

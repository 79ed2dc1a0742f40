namespace Vantor.SDK;

/// <summary>Adds the headers to each attempt of a request. They are created each time, because they contain the time.</summary>
internal sealed class APIBaseClientHeadersInterceptor(APIBaseClientHeadersBuilder builder) : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeaders(builder.Build(request));
}

namespace Vantor.SDK;

/// <summary>
/// Adds the headers that identify the sender of a request and protect it against changes. Each attempt gets new ones, because they contain the time.
/// </summary>
internal sealed class APIBaseClientHeadersInterceptor(APIBaseClientHeadersBuilder builder) : HTTPInterceptor
{
    public void InterceptRequest(HTTPRequest request) => request.Headers.AddHeaders(builder.Build(request));
}

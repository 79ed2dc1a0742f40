namespace Vantor.SDK;

/// <summary>Tells in the log what goes out and what comes back: addresses without query, headers by name, and answers without secrets.</summary>
internal sealed class HTTPLogInterceptor : HTTPInterceptor
{
    private const string _tag = "【HTTP】";

    public void InterceptRequest(HTTPRequest request) =>
        UniformLogger.Info(_tag, $"-----------> {request.Method} {request.URLWithoutQuery} Headers: {string.Join(' ', request.Headers.Keys)} Body: {string.Join(' ', request.Form.Keys)}");

    public void InterceptResponse(HTTPRequest request, HTTPResponse response) =>
        UniformLogger.Info(_tag, $"<----------- {response.Code} {request.URLWithoutQuery} Headers: {string.Join(' ', response.Headers.Keys)} Body: {(request.IsPrivate ? "private" : response.Body)}");

    public void InterceptException(HTTPRequest request, HTTPException exception) =>
        UniformLogger.Warn(_tag, $"-URL:{request.URLWithoutQuery} ERROR Code:{exception.Error} responseCode:{exception.Status}");
}

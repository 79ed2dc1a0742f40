namespace Vantor.SDK;

/// <summary>Tells in the log what goes out and what comes back: addresses without query, headers by name, and answers without secrets.</summary>
internal sealed class HTTPLogInterceptor : HTTPInterceptor
{
    private const string _tag = "【HTTP】";

    public void InterceptRequest(HTTPRequest request) =>
        UniformLogger.Info(_tag, $"-----------> {request.Method} {request.URLWithoutQuery} Headers: {request.Headers} Body: {string.Join(' ', request.Body?.Form.Select(static field => field.Key) ?? [])}");

    public void InterceptResponse(HTTPRequest request, HTTPResponse response) =>
        UniformLogger.Info(_tag, $"<----------- {response.Code} {request.URLWithoutQuery} Headers: {response.Headers} Body: {(request.IsPrivate ? "private" : response.Body)}");

    public void InterceptException(HTTPRequest request, HTTPException exception)
    {
        UniformLogger.Error(_tag, $"-URL:{request.URLWithoutQuery} ERROR Code:{exception.Error}");
        UniformLogger.Error(_tag, $"-URL:{request.URLWithoutQuery} responseCode:{exception.Status}");
        UniformLogger.Exception(nameof(HTTPLogInterceptor), "", exception);
    }
}

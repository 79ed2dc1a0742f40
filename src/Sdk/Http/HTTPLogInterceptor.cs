namespace Vantor.SDK;

/// <summary>
/// Logs requests and answers without secrets: addresses without their queries, and only the names of request headers and form fields. Headers of answers
/// are logged with their values.
/// </summary>
internal sealed class HTTPLogInterceptor : HTTPInterceptor
{
    private const string _tag = "【HTTP】";

    public void InterceptRequest(HTTPRequest request)
    {
        UniformLogger.Info(_tag, "----------->");
        UniformLogger.Info(_tag, $"Request URL:{request.URLWithoutQuery}");
        UniformLogger.Info(_tag, $"Method:{request.Method}");
        UniformLogger.Info(_tag, $"Headers:{request.Headers}"); // as text, these are only the names
        if (request.Body is { } body)
        {
            UniformLogger.Info(_tag, $"Request Body:{string.Join(' ', body.Form.Select(static field => field.Key))}");
            UniformLogger.Info(_tag, $"Request ContentType:{body.ContentType}");
        }
    }

    public void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
        UniformLogger.Info(_tag, "<-----------");
        UniformLogger.Info(_tag, $"Response from URL:{request.URLWithoutQuery}");
        UniformLogger.Info(_tag, $"Response Code:{response.Code}");
        UniformLogger.Info(_tag, $"Response Headers:{response.Headers}");
        if (response.Body != "")
        {
            UniformLogger.Info(_tag, $"Response ContentType:{response.Headers.Get("Content-Type")}");
            UniformLogger.Info(_tag, $"Response Body:{(request.IsPrivate ? "private" : response.Body)}");
        }
    }

    public void InterceptException(HTTPRequest request, HTTPException exception)
    {
        UniformLogger.Error(_tag, $"-URL:{request.URLWithoutQuery} ERROR Code:{exception.Error}");
        UniformLogger.Error(_tag, $"-URL:{request.URLWithoutQuery} responseCode:{exception.Status}");
        UniformLogger.Exception(nameof(HTTPLogInterceptor), "", exception);
    }
}

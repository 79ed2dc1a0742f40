namespace Vantor.SDK;

/// <summary>Reports calls that failed, as far as the app configuration wants to know of them.</summary>
internal sealed class EventCollectionLogInterceptor : HTTPInterceptor
{
    public void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
        if (SDKEventHelper.RemoteApi.IsReported(response.Code))
        {
            SDKEventHelper.SDKAPIFailedEvent(request, $"http_{response.Code}", $"{string.Join('\n', response.Headers)}\n{(request.IsPrivate ? "" : response.Body)}");
        }
    }

    public void InterceptException(HTTPRequest request, HTTPException exception)
    {
        if (SDKEventHelper.RemoteApi.IsReported(exception.Status))
        {
            var code = exception.Status > 0 ? $"http_{exception.Status}" : $"e_{(exception.InnerException ?? exception).GetType().FullName}";
            SDKEventHelper.SDKAPIFailedEvent(request, code, exception.Status > 0 ? "response body and header is null." : exception.Message);
        }
    }
}

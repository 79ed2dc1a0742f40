namespace Vantor.SDK;

/// <summary>Reports failed requests as events, if the publisher asks for this in the app configuration.</summary>
internal sealed class EventCollectionLogInterceptor : HTTPInterceptor
{
    private const string _noContentMessage = "response body and header is null.";

    public void InterceptResponse(HTTPRequest request, HTTPResponse response)
    {
        if (IsReported(response.Code))
        {
            var message = $"{response.Headers}\n{(request.IsPrivate ? "" : response.Body)}".Trim('\n');
            SDKEventHelper.SDKAPIFailedEvent(new(request, $"http_{response.Code}", message == "" ? _noContentMessage : message));
        }
    }

    public void InterceptException(HTTPRequest request, HTTPException exception)
    {
        if (IsReported(exception.Status))
        {
            var code = exception.Status > 0 ? $"http_{exception.Status}" : $"e_{(exception.InnerException ?? exception).GetType().FullName}";
            SDKEventHelper.SDKAPIFailedEvent(new(request, code, exception.Status > 0 ? _noContentMessage : exception.Message));
        }
    }

    /// <summary>Whether the app configuration asks for reports of requests with this status.</summary>
    private static bool IsReported(int status) => RunningTimeStateLogger.SharedInstance.Profiling.RemoteApi is { IsOpen: true } api && api.IsValidResponseCode(status);
}

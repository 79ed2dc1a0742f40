namespace Vantor.SDK;

/// <summary>Reports failed requests as statistics events. The app configuration can turn this off.</summary>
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
            // Without an inner exception, the event service expects System.Exception.
            var code = exception.Status > 0 ? $"http_{exception.Status}" : $"e_{exception.InnerException?.GetType() ?? typeof(Exception)}";
            SDKEventHelper.SDKAPIFailedEvent(new(request, code, exception.Status > 0 ? _noContentMessage : exception.Message));
        }
    }

    /// <summary>Whether requests with this status are reported, according to the app configuration.</summary>
    private static bool IsReported(int status) => RunningTimeStateLogger.SharedInstance.Profiling.RemoteApi is { IsOpen: true } api && api.IsValidResponseCode(status);
}

namespace Vantor.SDK;

/// <summary>Sends a request and reads the answer. A failed request is repeated once, if its configuration allows it.</summary>
internal sealed class HTTPCall(List<HTTPInterceptor> interceptors, HTTPRequest request)
{
    /// <summary>Status of a refused request. Its answer's text says why, so the caller gets the answer instead of an exception.</summary>
    private const int _unauthorised = 401;

    /// <exception cref="HTTPException">There was no answer, or a status of 400 or more, except 401.</exception>
    public async Task<HTTPResponse> Execute()
    {
        UniformLogger.Info(nameof(HTTPCall), "task execute");
        while (true)
        {
            try
            {
                var response = await Attempt();
                if (response.Code != _unauthorised || !MayRepeat())
                {
                    return response;
                }
            }
            catch (HTTPException error) when (error.Error != HTTPException.Unexpected && MayRepeat())
            {
                // continues with the second attempt
            }
            UniformLogger.Info(nameof(HTTPCall), "httpRequest 基础重试机制 尝试重试"); // "Repeats the request."
        }
    }

    /// <summary>Whether the request may be sent a second time. If so, marks the request as repeated.</summary>
    private bool MayRepeat()
    {
        var mayRepeat = request.Config.ShouldRetry && !request.IsRetried;
        request.IsRetried |= mayRepeat;
        return mayRepeat;
    }

    private async Task<HTTPResponse> Attempt()
    {
        var attempt = Prepare();
        if (attempt.URL == "")
        {
            throw Fail(attempt, new(HTTPException.NoDomain, "domain is null."));
        }
        if (!ServiceAddress.IsSafe(attempt.URL))
        {
            UniformLogger.Warn(nameof(HTTPCall), $"{attempt.URLWithoutQuery} isn't called, because its address doesn't begin with https.");
            throw Fail(attempt, new(HTTPException.NotSafe, "http connect error."));
        }
        using var connection = new HTTPConnection(attempt);
        // List sends a GET request, Create a POST request.
        await (attempt.Method switch
        {
            HTTPRequest.Get => connection.List(),
            HTTPRequest.Post => connection.Create(),
            _ => throw Fail(attempt, new(HTTPException.Unsupported, $"unsupport request {attempt.Method}")),
        });
        return RequestReturn(attempt, connection);
    }

    private HTTPRequest Prepare()
    {
        try
        {
            var attempt = request.Copy();
            interceptors.ForEach(interceptor => interceptor.InterceptRequest(attempt));
            UniformLogger.Info(nameof(HTTPCall), $"request 基础重试机制：{attempt.Config.ShouldRetry}"); // "Whether the request may be repeated."
            return attempt;
        }
        catch (Exception error)
        {
            UniformLogger.Warn(nameof(HTTPCall), $"Exception in network thread. {request.URLWithoutQuery} isn't sent: {error.Message}");
            throw new HTTPException(HTTPException.Unexpected, "http error for RuntimeException!!", cause: error);
        }
    }

    /// <summary>Returns the answer to a request that has ended. Throws an exception if the request has failed.</summary>
    private HTTPResponse RequestReturn(HTTPRequest attempt, HTTPConnection connection)
    {
        if (connection.IsNetworkError)
        {
            throw Fail(attempt, new(HTTPException.NetworkError, "http request error for net.", connection.ResponseCode));
        }
        if (connection.IsHTTPError && connection.ResponseCode != _unauthorised)
        {
            throw Fail(attempt, new(HTTPException.ServerError, "http request error for server.", connection.ResponseCode));
        }
        try
        {
            UniformLogger.Info(nameof(HTTPCall), $"responseCode:{connection.ResponseCode}");
            var response = new HTTPResponse(connection.ResponseCode, connection.Headers);
            if (response.Code is 200 or _unauthorised) // nothing reads the text of other answers
            {
                response.Body = connection.Response;
                UniformLogger.Info(nameof(HTTPCall), "Response is String.");
            }
            interceptors.ForEach(interceptor => interceptor.InterceptResponse(attempt, response));
            return response;
        }
        catch (Exception error)
        {
            throw Fail(attempt, new(HTTPException.Unreadable, "http read error.", connection.ResponseCode, error));
        }
    }

    /// <summary>Informs the interceptors of a failure. Returns the exception, which the caller throws.</summary>
    private HTTPException Fail(HTTPRequest attempt, HTTPException error)
    {
        interceptors.ForEach(interceptor => interceptor.InterceptException(attempt, error));
        return error;
    }
}

namespace Vantor.SDK;

/// <summary>
/// Carries requests to the maker's services. What fails is sent once more if the request allows it. Secrets travel, so there is
/// no plain HTTP except to this machine, and no redirect.
/// </summary>
internal sealed class HTTPClient
{
    /// <summary>In bytes: no answer of a service is nearly as long.</summary>
    private const int _largestAnswer = 4 << 20;

    private readonly List<HTTPInterceptor> _interceptors = [];

    /// <summary>They run in the order in which they came.</summary>
    public void AddHTTPInterceptor(HTTPInterceptor interceptor) => _interceptors.Add(interceptor);

    /// <exception cref="HTTPException">There was no answer, or a status of 400 or more, except 401.</exception>
    public async Task<HTTPResponse> Request(HTTPRequest request)
    {
        while (true)
        {
            try
            {
                var response = await Attempt(request);
                if (response.Code < 400 || !MayRepeat(request))
                {
                    return response;
                }
            }
            catch (HTTPException error) when (error.Error != HTTPException.Unexpected && MayRepeat(request))
            {
                UniformLogger.Info(nameof(HTTPClient), $"{request.URLWithoutQuery} once more");
            }
        }
    }

    /// <summary>Once for each request, also if it goes to other servers after that.</summary>
    private static bool MayRepeat(HTTPRequest request)
    {
        var mayRepeat = request.ShouldRetry && !request.IsRetried;
        request.IsRetried |= mayRepeat;
        return mayRepeat;
    }

    private async Task<HTTPResponse> Attempt(HTTPRequest request)
    {
        var attempt = Prepare(request);
        if (attempt.URL == "")
        {
            throw Fail(attempt, new(HTTPException.NoDomain, "domain is null."));
        }
        if (!ServiceAddress.IsSafe(attempt.URL))
        {
            throw Fail(attempt, new(HTTPException.NotSafe, "http connect error."));
        }
        if (attempt.Method is not (HTTPRequest.Get or HTTPRequest.Post))
        {
            throw Fail(attempt, new(HTTPException.Unsupported, $"unsupport request {attempt.Method}"));
        }
        using var web = new WebRequest(attempt.URL, attempt.Method) { FollowsRedirects = false, LargestAnswer = _largestAnswer, TimeLimit = attempt.TimeLimit };
        if (attempt.Files.Count > 0)
        {
            web.SetBody(attempt.Form, attempt.Files);
        }
        else if (attempt.Method != HTTPRequest.Get)
        {
            web.SetBody(attempt.Content, "application/x-www-form-urlencoded");
        }
        foreach (var (name, value) in attempt.Headers)
        {
            web.SetHeader(name, value);
        }
        web.Send();
        await Tasks.Until(() => web.IsDone);
        return Read(attempt, web);
    }

    private HTTPRequest Prepare(HTTPRequest request)
    {
        try
        {
            var attempt = request.Copy();
            _interceptors.ForEach(interceptor => interceptor.InterceptRequest(attempt));
            attempt.Headers.TryAdd("Charset", "UTF-8");
            return attempt;
        }
        catch (Exception error)
        {
            UniformLogger.Warn(nameof(HTTPClient), $"{request.URLWithoutQuery} isn't sent: {error.Message}");
            throw new HTTPException(HTTPException.Unexpected, "http error for RuntimeException!!", cause: error);
        }
    }

    private HTTPResponse Read(HTTPRequest attempt, WebRequest web)
    {
        const int unauthorised = 401;
        if (web.IsNetworkError)
        {
            throw Fail(attempt, new(HTTPException.NetworkError, "http request error for net.", web.Status));
        }
        if (web.IsHttpError && web.Status != unauthorised)
        {
            throw Fail(attempt, new(HTTPException.ServerError, "http request error for server.", web.Status));
        }
        try
        {
            var response = new HTTPResponse(web.Status, web.AnswerHeaders) { Body = web.Status is 200 or unauthorised ? web.Text : "" };
            _interceptors.ForEach(interceptor => interceptor.InterceptResponse(attempt, response));
            return response;
        }
        catch (Exception error)
        {
            throw Fail(attempt, new(HTTPException.Unreadable, "http read error.", web.Status, error));
        }
    }

    private HTTPException Fail(HTTPRequest attempt, HTTPException error)
    {
        _interceptors.ForEach(interceptor => interceptor.InterceptException(attempt, error));
        return error;
    }
}

namespace Vantor.SDK;

/// <summary>Sends one attempt of a request. It follows no redirects, because requests contain secrets.</summary>
internal sealed class HTTPConnection : IDisposable
{
    /// <summary>Maximum size of an answer in bytes. No service sends nearly as much.</summary>
    private const int _maxResponseSize = 4 << 20;

    private readonly HTTPRequest _request;
    private readonly WebRequest _web;

    public HTTPConnection(HTTPRequest request)
    {
        const string charset = "Charset";
        _request = request;
        _web = new(request.URL, request.Method) { FollowsRedirects = false, LargestAnswer = _maxResponseSize, TimeLimit = request.Config.TimeoutSeconds };
        UniformLogger.Info(nameof(HTTPConnection), $"webRequest.timeout:{_web.TimeLimit}");
        foreach (var (name, value) in request.Headers)
        {
            UniformLogger.Info(nameof(HTTPConnection), $"key:{name}");
            _web.SetHeader(name, value);
        }
        if (!request.Headers.Contains(charset))
        {
            _web.SetHeader(charset, "UTF-8");
        }
    }

    /// <summary>Status of the answer; -1 while the request is running, 0 if there was no answer.</summary>
    public int ResponseCode => _web.IsDone ? _web.Status : -1;

    /// <summary>Whether there was no answer. Also true while the request is running.</summary>
    public bool IsNetworkError => !_web.IsDone || _web.IsNetworkError;

    /// <summary>Whether the status is 400 or more. Also true while the request is running.</summary>
    public bool IsHTTPError => !_web.IsDone || _web.IsHttpError;

    public HTTPResponseHeaders Headers
    {
        get
        {
            foreach (var name in _web.AnswerHeaders.Keys)
            {
                UniformLogger.Info(nameof(HTTPConnection), $"response:{name}");
            }
            return new(_web.AnswerHeaders);
        }
    }

    public string Response => _web.Text;

    /// <summary>Sends a GET request, which has no body.</summary>
    public Task List()
    {
        UniformLogger.Info(nameof(HTTPConnection), "list");
        return Send();
    }

    /// <summary>Sends a POST request with a form, which may be empty. It is a multipart form only if it contains files.</summary>
    public Task Create()
    {
        UniformLogger.Info(nameof(HTTPConnection), $"createConnect:{_request.URLWithoutQuery}");
        CreateInternal();
        return Send();
    }

    public void Dispose() => _web.Dispose();

    private void CreateInternal()
    {
        UniformLogger.Info(nameof(HTTPConnection), "createInternal");
        var fields = _request.Body?.Form ?? [];
        foreach (var field in fields)
        {
            UniformLogger.Info(nameof(HTTPConnection), $"key:{field.Key}");
        }
        if (_request.Body is HTTPMultipartFormDataRequestBody { BinaryDatas: { Count: > 0 } files })
        {
            foreach (var file in files)
            {
                UniformLogger.Info(nameof(HTTPConnection), $"key:{file.Field}");
                UniformLogger.Info(nameof(HTTPConnection), $"file name:{file.Name}");
            }
            _web.SetBody(fields, files);
        }
        else
        {
            _web.SetBody(HTTPFormDataRequestBody.Write(fields), "application/x-www-form-urlencoded");
        }
    }

    private async Task Send()
    {
        UniformLogger.Info(nameof(HTTPConnection), "sendWebRequest pre");
        _web.Send();
        await Tasks.Until(() => _web.IsDone);
        UniformLogger.Info(nameof(HTTPConnection), "sendWebRequest ok");
        if (_web.Error != "")
        {
            UniformLogger.Warn(nameof(HTTPConnection), _web.Error);
        }
    }
}

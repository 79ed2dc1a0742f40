namespace Vantor.SDK;

/// <summary>Carries one attempt of a request over the line. Secrets travel, so it follows no redirect.</summary>
internal sealed class HTTPConnection : IDisposable
{
    /// <summary>In bytes: no answer of a service is nearly as long.</summary>
    private const int _largestAnswer = 4 << 20;

    private readonly HTTPRequest _request;
    private readonly WebRequest _web;

    public HTTPConnection(HTTPRequest request)
    {
        const string charset = "Charset";
        _request = request;
        _web = new(request.URL, request.Method) { FollowsRedirects = false, LargestAnswer = _largestAnswer, TimeLimit = request.Config.Seconds };
        foreach (var (name, value) in request.Headers)
        {
            _web.SetHeader(name, value);
        }
        if (!request.Headers.Contains(charset))
        {
            _web.SetHeader(charset, "UTF-8");
        }
    }

    /// <summary>0 without an answer.</summary>
    public int ResponseCode => _web.Status;

    public bool IsNetworkError => _web.IsNetworkError;

    public bool IsHTTPError => _web.IsHttpError;

    public HTTPResponseHeaders Headers => new(_web.AnswerHeaders);

    public string Response => _web.Text;

    /// <summary>Asks, without a body.</summary>
    public async Task List()
    {
        _web.Send();
        await Tasks.Until(() => _web.IsDone);
    }

    /// <summary>Brings a form, even if there is nothing in it.</summary>
    public Task Create()
    {
        if (_request.Body is HTTPMultipartFormDataRequestBody form)
        {
            _web.SetBody(form.Form, form.BinaryDatas);
        }
        else
        {
            _web.SetBody(_request.Body?.Content ?? [], "application/x-www-form-urlencoded");
        }
        return List();
    }

    public void Dispose() => _web.Dispose();
}

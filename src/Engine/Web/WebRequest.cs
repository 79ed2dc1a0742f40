using System.Net.Http.Headers;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// A request to a web server. It runs in the background and never throws: a routine waits for it, or somebody asks
/// <see cref="IsDone"/>, and then the flags tell how it went.
/// </summary>
public sealed class WebRequest(string address, string method = "GET") : Wait, IDisposable
{
    private static readonly HttpClient _client = NewClient(followsRedirects: true);
    private static readonly HttpClient _steadyClient = NewClient(followsRedirects: false);

    private readonly List<(string Name, string Value)> _headers = [];
    private readonly CancellationTokenSource _cancel = new();
    private HttpContent? _body;
    private long _received;
    private volatile bool _isDone;

    public string Address => address;

    /// <summary>Seconds for the whole transfer, or for each step forward of a <see cref="IsLarge"/> one.</summary>
    public double TimeLimit { get; set; } = 30;

    /// <summary>A transfer that may take as long as it needs, but must not stand still.</summary>
    public bool IsLarge { get; init; }

    /// <summary>
    /// Off for requests that carry secrets, which a redirect would take to another server: the redirect itself is the answer.
    /// </summary>
    public bool FollowsRedirects { get; init; } = true;

    /// <summary>
    /// The address may be that of a file. Only for addresses of the game's own: one that a server has sent could show the
    /// player's files, or sign him in elsewhere.
    /// </summary>
    public bool ReadsFiles { get; init; }

    /// <summary>In bytes: enough for what the game asks for, unless said otherwise. A longer answer breaks off as a network error.</summary>
    public long LargestAnswer { get => field > 0 ? field : (IsLarge ? 256 : 16) << 20; init; }

    public bool IsDone => _isDone;

    public override bool IsOver => _isDone;

    /// <summary>No answer came: no such server, a broken line, a time-out or a wrong address.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>A network error of the slow kind: nothing came within <see cref="TimeLimit"/>.</summary>
    public bool IsTimeout { get; private set; }

    /// <summary>The server has refused: a status of 400 or more.</summary>
    public bool IsHttpError { get; private set; }

    public bool IsSuccess => IsDone && !IsNetworkError && !IsHttpError;

    /// <summary>The server's status, 0 without an answer.</summary>
    public int Status { get; private set; }

    /// <summary>What went wrong, or empty.</summary>
    public string Error { get; private set; } = "";

    public byte[] Bytes { get; private set; } = [];

    /// <summary>The answer's headers, by names in any spelling.</summary>
    public IReadOnlyDictionary<string, string> AnswerHeaders { get; private set; } = new Dictionary<string, string>();

    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Bytes received so far.</summary>
    public long Received => Interlocked.Read(ref _received);

    public static WebRequest Get(string address) => new WebRequest(address).Send();

    /// <summary>What belongs to the game and may lie here or on a server.</summary>
    public static WebRequest GetOrRead(string address) => new WebRequest(address) { ReadsFiles = true }.Send();

    public static WebRequest Post(string address, IEnumerable<KeyValuePair<string, string>> form) =>
        new WebRequest(address, "POST").SetBody(new FormUrlEncodedContent(form)).Send();

    public WebRequest SetHeader(string name, string value)
    {
        _headers.Add((name, value));
        return this;
    }

    public WebRequest SetBody(byte[] bytes, string contentType = "application/octet-stream")
    {
        var body = new ByteArrayContent(bytes);
        body.Headers.ContentType = MediaTypeHeaderValue.TryParse(contentType, out var type) ? type : null;
        return SetBody(body);
    }

    /// <summary>A form with files in it.</summary>
    public WebRequest SetBody(IEnumerable<KeyValuePair<string, string>> fields, IEnumerable<(string Field, string Name, byte[] Content)> files)
    {
        var form = new MultipartFormDataContent();
        foreach (var (name, value) in fields)
        {
            form.Add(new StringContent(value), name);
        }
        foreach (var (field, name, content) in files)
        {
            form.Add(new ByteArrayContent(content), field, name);
        }
        return SetBody(form);
    }

    /// <summary>Starts it; headers and body are set before.</summary>
    public WebRequest Send()
    {
        Background.Run(Run);
        return this;
    }

    /// <summary>Ends it if it still runs, which counts as a network error.</summary>
    public void Dispose() => _cancel.Cancel();

    private static HttpClient NewClient(bool followsRedirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = followsRedirects,
        AutomaticDecompression = System.Net.DecompressionMethods.All,
        UseCookies = false,
        Proxy = new OutsideProxy(),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan, // each request has its own
    };

    private WebRequest SetBody(HttpContent body)
    {
        _body = body;
        return this;
    }

    private async Task Run()
    {
        try
        {
            _cancel.CancelAfter(TimeSpan.FromSeconds(TimeLimit));
            if (ReadsFiles && Uri.TryCreate(address, UriKind.Absolute, out var file) && file.IsFile)
            {
                Bytes = await File.ReadAllBytesAsync(file.LocalPath, _cancel.Token);
                Status = 200;
                return;
            }
            using var request = new HttpRequestMessage(new HttpMethod(method), address) { Content = _body };
            foreach (var (name, value) in _headers)
            {
                if (!request.Headers.TryAddWithoutValidation(name, value))
                {
                    request.Content?.Headers.Remove(name);
                    request.Content?.Headers.TryAddWithoutValidation(name, value);
                }
            }
            using var answer = await (FollowsRedirects ? _client : _steadyClient).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _cancel.Token);
            AnswerHeaders = answer.Headers.Concat(answer.Content.Headers).ToDictionary(
                static header => header.Key, static header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            Status = (int)answer.StatusCode;
            Bytes = await Receive(answer.Content);
            IsHttpError = Status >= 400;
            Error = IsHttpError ? $"HTTP/{answer.Version} {Status} {answer.ReasonPhrase}" : "";
        }
        catch (Exception error)
        {
            (IsNetworkError, IsTimeout, Status) = (true, error is OperationCanceledException, 0);
            Error = IsTimeout ? "Request timeout" : error.Message;
        }
        finally
        {
            _isDone = true;
        }
    }

    private async Task<byte[]> Receive(HttpContent content)
    {
        await using var stream = await content.ReadAsStreamAsync(_cancel.Token);
        var all = new MemoryStream();
        var part = new byte[32 << 10];
        for (var count = await stream.ReadAsync(part, _cancel.Token); count > 0; count = await stream.ReadAsync(part, _cancel.Token))
        {
            all.Write(part, 0, count);
            if (Interlocked.Add(ref _received, count) > LargestAnswer)
            {
                throw new IOException("the answer is too long");
            }
            if (IsLarge)
            {
                _cancel.CancelAfter(TimeSpan.FromSeconds(TimeLimit));
            }
        }
        return all.ToArray();
    }
}

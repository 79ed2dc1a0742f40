using System.Net.Http.Headers;
using System.Net.Sockets;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// A request to a web server. It runs in the background and never throws an exception. Wait for it in a routine, or check
/// <see cref="IsDone"/>. Then the other properties tell whether it was successful.
/// </summary>
public sealed class WebRequest(string address, string method = "GET") : Wait, IDisposable
{
    private static readonly HttpClient _client = NewClient(followsRedirects: true);
    private static readonly HttpClient _clientWithoutRedirects = NewClient(followsRedirects: false);

    private readonly List<(string Name, string Value)> _headers = [];
    private readonly CancellationTokenSource _cancel = new();
    private HttpContent? _body;

    private volatile bool _isDone;

    public string Address => address;

    /// <summary>Maximum number of seconds for the whole transfer. For a large one (see <see cref="IsLarge"/>), maximum number of seconds without progress.</summary>
    public double TimeLimit { get; set; } = 30;

    /// <summary>Whether the transfer may take as long as necessary, provided that it makes progress.</summary>
    public bool IsLarge { get; init; }

    /// <summary>
    /// Whether redirects are followed. Set it to false for requests with secrets, which would otherwise be sent on to another
    /// server. The answer is then the redirect itself.
    /// </summary>
    public bool FollowsRedirects { get; init; } = true;

    /// <summary>
    /// Whether the address may be that of a file. Use this only for the game's own addresses. An address from a server could name the
    /// player's private files. It could also name a folder of another device, to which Windows would send a hash of the player's password.
    /// </summary>
    public bool ReadsFiles { get; init; }

    /// <summary>Maximum size of the answer in bytes; by default 16 MB, or 256 MB for a large transfer. A longer answer is a network error.</summary>
    public long LargestAnswer { get => field > 0 ? field : (IsLarge ? 256 : 16) << 20; init; }

    public bool IsDone => _isDone;

    public override bool IsOver => _isDone;

    /// <summary>Whether there was no complete answer: for example, the connection failed.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>Whether the network error is a timeout (see <see cref="TimeLimit"/>). Also true if <see cref="Dispose"/> has cancelled the request.</summary>
    public bool IsTimeout { get; private set; }

    /// <summary>Whether the server refused the request with a status of 400 or more.</summary>
    public bool IsHttpError { get; private set; }

    public bool IsSuccess => IsDone && !IsNetworkError && !IsHttpError;

    /// <summary>The server's HTTP status, or 200 for a local file; 0 after a network error.</summary>
    public int Status { get; private set; }

    /// <summary>Description of the error; empty if there is none.</summary>
    public string Error { get; private set; } = "";

    /// <summary>The content of the answer; empty if there is none.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The answer's headers by name, regardless of upper and lower case.</summary>
    public IReadOnlyDictionary<string, string> AnswerHeaders { get; private set; } = new Dictionary<string, string>();

    /// <summary>The content of the answer as text.</summary>
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Creates a GET request and sends it.</summary>
    public static WebRequest Get(string address) => new WebRequest(address).Send();

    /// <summary>Requests a file of the game from a server, or reads it if the address is that of a local file.</summary>
    public static WebRequest GetOrRead(string address) => new WebRequest(address) { ReadsFiles = true }.Send();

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

    /// <summary>Sets a form as the body.</summary>
    /// <param name="fields">Names and values of the form's text fields.</param>
    /// <param name="files">The files, each with the name of its form field, its file name and its content.</param>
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

    /// <summary>Starts the request. Headers and body must be set before.</summary>
    public WebRequest Send()
    {
        Background.Run(Run);
        return this;
    }

    /// <summary>Cancels the request if it is still running, which counts as a network error.</summary>
    public void Dispose() => _cancel.Cancel();

    private static HttpClient NewClient(bool followsRedirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = followsRedirects,
        AutomaticDecompression = System.Net.DecompressionMethods.All,
        UseCookies = false,
        Proxy = new SystemProxy(),
        ConnectCallback = static async (context, cancellation) =>
            new NetworkStream(await HostConnection.Open(context.DnsEndPoint.Host, context.DnsEndPoint.Port, cancellation), ownsSocket: true),
    })
    {
        Timeout = Timeout.InfiniteTimeSpan, // each request has its own time limit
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
                if (!request.Headers.TryAddWithoutValidation(name, value)) // headers such as Content-Type belong to the body
                {
                    request.Content?.Headers.Remove(name);
                    request.Content?.Headers.TryAddWithoutValidation(name, value);
                }
            }
            var client = FollowsRedirects ? _client : _clientWithoutRedirects;
            using var answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, _cancel.Token);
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
            Error = IsTimeout ? "Request timeout" : error.GetBaseException().Message; // the outer exception doesn't say what is wrong with a certificate
        }
        finally
        {
            _isDone = true;
        }
    }

    /// <summary>Reads the answer. With each part of a large transfer, the time limit starts again.</summary>
    private async Task<byte[]> Receive(HttpContent content)
    {
        await using var stream = await content.ReadAsStreamAsync(_cancel.Token);
        var received = new MemoryStream();
        var buffer = new byte[32 << 10];
        for (var count = await stream.ReadAsync(buffer, _cancel.Token); count > 0; count = await stream.ReadAsync(buffer, _cancel.Token))
        {
            received.Write(buffer, 0, count);
            if (received.Length > LargestAnswer)
            {
                throw new IOException($"the answer is longer than {LargestAnswer} bytes");
            }
            if (IsLarge)
            {
                _cancel.CancelAfter(TimeSpan.FromSeconds(TimeLimit));
            }
        }
        return received.ToArray();
    }
}

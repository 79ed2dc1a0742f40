using System.Net;
using System.Net.Sockets;

namespace Vantor.LocalServices;

/// <summary>
/// Answers HTTP requests on the loopback address. Errors are logged without the parameters and content of the request, which may be private.
/// </summary>
internal sealed partial class WebServer : IDisposable
{
    /// <summary>Time in which a client must have sent its request.</summary>
    private static readonly TimeSpan _timeout = TimeSpan.FromSeconds(30);

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly HashSet<TcpClient> _clients = [];
    private readonly Func<WebCall, WebAnswer> _answer;
    private readonly Action<string> _log;

    public WebServer(Func<WebCall, WebAnswer> answer, Action<string> log)
    {
        _answer = answer;
        _log = log;
        _listener.Start();
        Task.Run(Accept); // doesn't occupy the game's thread
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    /// <summary>Callback that returns the fault to simulate in the answer to a path. For tests.</summary>
    public Func<string, WebFault>? SimulatedFault { get; set; }

    public void Dispose()
    {
        _listener.Dispose();
        lock (_clients)
        {
            foreach (var client in _clients)
            {
                client.Dispose();
            }
        }
    }

    /// <summary>Accepts clients until the server is closed.</summary>
    private async Task Accept()
    {
        try
        {
            while (true)
            {
                _ = Serve(await _listener.AcceptTcpClientAsync());
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // the server is closed
        }
    }

    private async Task Serve(TcpClient client)
    {
        lock (_clients)
        {
            _clients.Add(client);
        }
        try
        {
            await using var stream = client.GetStream();
            using var timeout = new CancellationTokenSource(_timeout);
            var (call, refusal) = await HttpMessages.Receive(stream, timeout.Token);
            var answer = call != null ? Answer(call) : new WebAnswer([], refusal);
            await (call != null && SimulatedFault?.Invoke(call.Path) is { } fault and not WebFault.None
                ? SendWithFault(stream, answer, fault, call.Path)
                : stream.WriteAsync(HttpMessages.Write(answer)).AsTask());
        }
        catch (Exception error) when (error is IOException or SocketException or ObjectDisposedException or OperationCanceledException)
        {
            // the client has disconnected or is silent, or the server is closed
        }
        lock (_clients)
        {
            _clients.Remove(client);
        }
        client.Dispose();
    }

    private WebAnswer Answer(WebCall call)
    {
        try
        {
            return _answer(call);
        }
        catch (Exception error)
        {
            _log($"{call.Method} {call.Path} fails: {error.GetType().Name} {error.StackTrace?.Split('\n')[0].Trim()}"); // without the error's message, which may contain parts of the request
            return new WebAnswer([], 500);
        }
    }
}

/*
 * Accepts connections in a background task and handles each in a task of its own, which reads one
 * request, writes what the callback returns and closes the connection. The set of open clients is
 * shared by these tasks and Dispose, so it is only touched under its lock.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>Answers HTTP requests on the loopback address.</summary>
/// <param name="answer">Gets method and path, and gives the body of the answer, or null if there is nothing.</param>
internal sealed class WebServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, so Address is only meaningful once the constructor
    /// has started the listener.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly HashSet<TcpClient> _clients = [];
    /// <summary>
    /// Can run on several threads at once, because connections are served in parallel.
    /// </summary>
    private readonly Func<string, string, byte[]?> _answer;

    public WebServer(Func<string, string, byte[]?> answer)
    {
        _answer = answer;
        _listener.Start();
        Task.Run(Accept); // the game's thread has better things to do
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

    public void Dispose()
    {
        // Makes the pending accept throw, which ends the loop in Accept.
        _listener.Dispose();
        lock (_clients)
        {
            foreach (var client in _clients)
            {
                client.Dispose();
            }
        }
    }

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
            // closed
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
            using var reader = new StreamReader(stream, Encoding.ASCII);
            var request = (await reader.ReadLineAsync())?.Split(' ');
            while (!string.IsNullOrEmpty(await reader.ReadLineAsync()))
            {
                // headers decide nothing
            }
            // An empty or one-word request line gets no answer; the connection just closes.
            if (request is [var method, var path, ..])
            {
                var body = _answer(method, path);
                // Null gives 404, but an empty array gives 200, both with a Content-Length of 0.
                await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {(body != null ? "200 OK" : "404 Not Found")}\r\nContent-Length: {body?.Length ?? 0}\r\nConnection: close\r\n\r\n"));
                await stream.WriteAsync(body ?? []);
            }
        }
        catch (Exception error) when (error is IOException or SocketException or ObjectDisposedException)
        {
            // the client has gone, or the server closes
        }
        lock (_clients)
        {
            _clients.Remove(client);
        }
        client.Dispose();
    }
}

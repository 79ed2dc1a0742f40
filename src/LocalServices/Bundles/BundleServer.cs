using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vantor.LocalServices;

/// <summary>
/// Gives out a set of bundles over HTTP, from a folder as the content builder packs it. Every version of the program gets the
/// same set; testers get that of the folder "test" in it.
/// </summary>
public sealed class BundleServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly HashSet<TcpClient> _clients = [];
    private readonly string _folder;
    private readonly Action<string> _log;

    public BundleServer(string folder, Action<string> log)
    {
        (_folder, _log) = (folder, log);
        _listener.Start();
        Task.Run(Accept); // the game's thread has better things to do
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}";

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
            if (request is ["GET", var path, ..])
            {
                await Answer(stream, path);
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

    private async Task Answer(NetworkStream stream, string path)
    {
        var name = Path.GetFileName(Uri.UnescapeDataString(path));
        var file = Path.Combine(_folder, path.StartsWith("/test/", StringComparison.Ordinal) ? "test" : "", name);
        var isThere = name != "" && File.Exists(file);
        var body = isThere ? await File.ReadAllBytesAsync(file) : [];
        _log($"bundle server: {path} {(isThere ? $"{body.Length} bytes" : "isn't there")}");
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {(isThere ? "200 OK" : "404 Not Found")}\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(body);
    }
}

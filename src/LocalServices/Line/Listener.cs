using System.Net;
using System.Net.Sockets;

namespace Vantor.LocalServices;

/// <summary>Accepts clients of this machine, and serves each on its own thread until it has disconnected.</summary>
internal sealed class Listener : IDisposable
{
    /// <summary>Milliseconds that a client may block the server's sending before it counts as disconnected.</summary>
    private const int _sendTimeout = 10_000;

    /// <summary>Milliseconds to process what clients have sent before the listener closes.</summary>
    private const int _closeTimeout = 500;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly HashSet<ClientLine> _lines = [];
    private readonly Action<ClientLine> _serve;
    private readonly Action<string> _log;
    private bool _isClosed;

    public Listener(string name, Action<ClientLine> serve, Action<string> log)
    {
        _serve = serve;
        _log = message => log($"{name}: {message}");
        _listener.Start();
        Start(Accept);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>
    /// Whether the client with this port is connected here and no messages are pending, given the bytes that it has sent and received.
    /// </summary>
    public bool IsQuiet(int client, long sent, long received)
    {
        lock (_lines)
        {
            return _lines.Any(line => line.Port == client && line.IsQuiet(sent, received));
        }
    }

    /// <summary>Closes all connections after processing what clients have sent, so that no exchange ends halfway.</summary>
    public void Dispose()
    {
        _listener.Dispose();
        SpinWait.SpinUntil(
            () =>
            {
                lock (_lines)
                {
                    return _lines.All(static line => line.IsIdle);
                }
            },
            _closeTimeout);
        lock (_lines)
        {
            _isClosed = true;
            foreach (var line in _lines)
            {
                line.Dispose();
            }
        }
    }

    private void Accept()
    {
        try
        {
            while (true)
            {
                var socket = _listener.AcceptSocket();
                socket.NoDelay = true;
                socket.SendTimeout = _sendTimeout;
                var line = new ClientLine(socket);
                Start(() => Serve(line));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // the listener is closed
        }
    }

    private void Serve(ClientLine line)
    {
        lock (_lines)
        {
            if (_isClosed)
            {
                line.Dispose();
                return;
            }
            _lines.Add(line);
        }
        try
        {
            _serve(line);
        }
        catch (Exception error) when (error is ObjectDisposedException or EndOfStreamException or IOException { InnerException: SocketException or ObjectDisposedException })
        {
            // the client has gone
        }
        catch (Exception error)
        {
            _log(error.ToString());
        }
        lock (_lines)
        {
            _lines.Remove(line);
        }
        line.Dispose();
    }

    private static void Start(ThreadStart work) => new Thread(work) { IsBackground = true }.Start();
}

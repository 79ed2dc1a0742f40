using System.Net;
using System.Net.Sockets;

namespace Vantor.LocalServices;

/// <summary>Accepts clients of this device, and serves each on its own thread until it has disconnected.</summary>
internal sealed class Listener : IDisposable
{
    /// <summary>Milliseconds after which a client that reads nothing counts as disconnected.</summary>
    private const int _sendTimeout = 10_000;

    /// <summary>Longest time to process what clients have sent before the listener closes, in milliseconds.</summary>
    private const int _closeTimeout = 500;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly HashSet<ClientConnection> _connections = [];

    /// <summary>Serves a client. Returns, or throws an exception, when the client has disconnected.</summary>
    private readonly Action<ClientConnection> _serve;
    private readonly Action<string> _log;
    private bool _isClosed;

    public Listener(string name, Action<ClientConnection> serve, Action<string> log)
    {
        _serve = serve;
        _log = message => log($"{name}: {message}");
        _listener.Start();
        Start(Accept);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    /// <summary>Whether a client is connected here and no messages are pending.</summary>
    /// <param name="sent">Number of bytes that the client has sent.</param>
    /// <param name="received">Number of bytes that the client has received.</param>
    public bool IsQuiet(int clientPort, long sent, long received)
    {
        lock (_connections)
        {
            return _connections.Any(connection => connection.Port == clientPort && connection.IsQuiet(sent, received));
        }
    }

    /// <summary>Closes all connections after processing what clients have sent, so that no request remains without an answer.</summary>
    public void Dispose()
    {
        _listener.Dispose();
        SpinWait.SpinUntil(
            () =>
            {
                lock (_connections)
                {
                    return _connections.All(static connection => connection.HasProcessedAll);
                }
            },
            _closeTimeout);
        lock (_connections)
        {
            _isClosed = true;
            foreach (var connection in _connections)
            {
                connection.Dispose();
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
                var connection = new ClientConnection(socket);
                Start(() => Serve(connection));
            }
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException or InvalidOperationException)
        {
            // the listener is closed
        }
    }

    private void Serve(ClientConnection connection)
    {
        lock (_connections)
        {
            if (_isClosed)
            {
                connection.Dispose();
                return;
            }
            _connections.Add(connection);
        }
        try
        {
            _serve(connection);
        }
        catch (Exception error) when (error is ObjectDisposedException or EndOfStreamException or IOException { InnerException: SocketException or ObjectDisposedException })
        {
            // the client has disconnected
        }
        catch (Exception error)
        {
            _log(error.ToString());
        }
        lock (_connections)
        {
            _connections.Remove(connection);
        }
        connection.Dispose();
    }

    private static void Start(ThreadStart work) => new Thread(work) { IsBackground = true }.Start();
}

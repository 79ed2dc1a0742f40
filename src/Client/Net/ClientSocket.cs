using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using Vantor.Tools;

namespace Vantor.Net.Base;

/// <summary>Called when the connection is lost or can't be established.</summary>
public delegate void ClientSocketErrorDelegate(ClientSocketErrorCode ErrorCode);

/// <summary>
/// Called when there are bytes in the receive buffer. Returns how many of them were used, or a negative number if they are invalid.
/// </summary>
public delegate int ClientSocketReceiveDelegate(int ReceiveBuffLen);

/// <summary>Called when the connection is established.</summary>
public delegate void ClientSocketConnectedDelegate();

/// <summary>Called when a packet has been sent.</summary>
public delegate void ClientSocketWriteDelegate();

/// <summary>
/// A TCP connection that can be used only once. The owner connects, sends and disconnects on its own thread. Events about connecting and
/// receiving are raised one at a time, on pool threads. Meanwhile, events about sending can be raised on any thread. A lost or failed
/// connection raises one error event; <see cref="Disconnect"/> raises none.
/// </summary>
public sealed partial class ClientSocket
{
    public const int BufferSize = 4096;

    /// <summary>Cancelled when the connection is closed.</summary>
    private readonly CancellationTokenSource _end = new();

    /// <summary>The connection's stream, which may be encrypted; null until the connection is established.</summary>
    private Stream? netStream;

    /// <summary>The last write operation, which the next one has to wait for.</summary>
    private Task _lastWrite = Task.CompletedTask;

    /// <summary>Number of bytes in the receive buffer that haven't been used yet.</summary>
    private int ReceiveBuffPos;

    /// <summary>The host and port of the server, for the log.</summary>
    private string _server = "";

    /// <summary>1 after the connection has been closed; otherwise 0.</summary>
    private int _closed;

    public event ClientSocketErrorDelegate? OnClientSocketErrorCallback;

    public event ClientSocketReceiveDelegate? OnClientSocketReceiveCallback;

    public event ClientSocketConnectedDelegate? OnClientSocketConnectedCallback;

    public event ClientSocketWriteDelegate? OnClientSocketWriteCallback;

    /// <summary>The buffer for the next packet to send. It can be reused as soon as <see cref="SendBuf"/> returns.</summary>
    public byte[] SendBuff { get; } = new byte[BufferSize];

    public byte[] ReceiveBuff { get; } = new byte[BufferSize];

    public int SendBuffSize => BufferSize;

    public bool IsClosed => _closed != 0;

    /// <summary>Settings for TLS, with the name that the server's certificate must have; null for an unencrypted connection.</summary>
    public SslClientAuthenticationOptions? Encryption { get; init; }

    /// <summary>The server's address; null until the connection is established.</summary>
    public IPAddress? ServerAddress { get; private set; }

    /// <summary>The local port of the connection; 0 until the handlers of <see cref="OnClientSocketConnectedCallback"/> have run.</summary>
    public int Port { get; private set; }

    /// <summary>Number of bytes that have been passed on for sending.</summary>
    public long Sent { get; private set; }

    /// <summary>Number of bytes that have been received and passed on.</summary>
    public long Received { get; private set; }

    /// <summary>Starts to connect and returns at once, even if a host name has to be resolved.</summary>
    public void Connect(string IP, int Port)
    {
        _server = $"{IP}:{Port}";
        Task.Run(() => RunConnection(IP, Port));
    }

    public void Disconnect() => DoClose();

    /// <summary>Sends the first bytes of the send buffer. Returns false if the connection isn't established.</summary>
    public bool SendBuf(int SendLen)
    {
        if (IsClosed || netStream == null)
        {
            return false;
        }
        Sent += SendLen;
        _lastWrite = SendBytes(netStream, SendBuff.AsMemory(0, SendLen).ToArray(), _lastWrite);
        return true;
    }

    private async Task RunConnection(string host, int port)
    {
        var errorCode = ClientSocketErrorCode.CONNECT_ERROR;
        try
        {
            var socket = await HostConnection.Open(await CreateIPAddress(host), port, _end.Token);
            _end.Token.Register(socket.Dispose);
            ServerAddress = ((IPEndPoint)socket.RemoteEndPoint!).Address;
            netStream = await OpenStream(socket);
            errorCode = ClientSocketErrorCode.READ_ERROR;
            OnClientSocketConnectedCallback?.Invoke();
            Port = ((IPEndPoint)socket.LocalEndPoint!).Port;
            while (await ReceiveBytes(netStream))
            {
            }
        }
        catch (Exception error)
        {
            Report(error);
        }
        DoException(errorCode); // also if the server has closed the connection, without an exception
    }

    /// <exception cref="AuthenticationException">The connection must be encrypted, but the server has no valid certificate.</exception>
    private async Task<Stream> OpenStream(Socket socket)
    {
        var stream = new NetworkStream(socket);
        if (Encryption == null)
        {
            return stream;
        }
        var encrypted = new SslStream(stream);
        await encrypted.AuthenticateAsClientAsync(Encryption);
        return encrypted;
    }

    /// <summary>Receives the next bytes. Returns false if the connection has been closed or an invalid packet has arrived.</summary>
    private async Task<bool> ReceiveBytes(Stream stream)
    {
        var count = await stream.ReadAsync(ReceiveBuff.AsMemory(ReceiveBuffPos));
        if (count == 0 || IsClosed)
        {
            return false;
        }
        ReceiveBuffPos += count;
        var used = OnClientSocketReceiveCallback?.Invoke(ReceiveBuffPos) ?? 0;
        if (used < 0)
        {
            return false;
        }
        ReceiveBuffPos -= used;
        ReceiveBuff.AsSpan(used, ReceiveBuffPos).CopyTo(ReceiveBuff);
        Received += count;
        return true;
    }

    /// <summary>Sends bytes after the previous ones, because an encrypted stream can only write one after the other.</summary>
    private async Task SendBytes(Stream stream, byte[] bytes, Task previous)
    {
        await previous.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        try
        {
            await stream.WriteAsync(bytes).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            Report(error);
            DoException(ClientSocketErrorCode.WRITE_ERROR);
            return;
        }
        OnClientSocketWriteCallback?.Invoke();
    }

    /// <summary>Returns the host name or address to connect to. In a network with only IPv6, replaces an IPv4 address by a host name.</summary>
    private static async Task<string> CreateIPAddress(string host)
    {
        var domain = BuildSettings.Get("IPV6DomainName");
        return domain.Length > 0 && IsDottedAddress(host) && await IsNetworkIpv6Only() ? $"{host.Replace('.', '-')}.{domain}" : host;
    }

    private static bool IsDottedAddress(string host) =>
        host.All(letter => letter is '.' or (>= '0' and <= '9')) && host.Count(letter => letter == '.') == 3;

    private static async Task<bool> IsNetworkIpv6Only()
    {
        try
        {
            var addresses = await Dns.GetHostAddressesAsync(BuildSettings.Get("IPV6ProbeHost"));
            return addresses.Length > 0 && addresses[0].AddressFamily == AddressFamily.InterNetworkV6;
        }
        catch (SocketException error)
        {
            Log.Error(error.Message);
            return false;
        }
    }

    /// <summary>Closes the connection and raises the error event. Does nothing if the connection was already closed.</summary>
    private void DoException(ClientSocketErrorCode ErrorCode)
    {
        if (DoClose())
        {
            OnClientSocketErrorCallback?.Invoke(ErrorCode);
        }
    }

    /// <summary>Closes the connection. Returns false if it was already closed.</summary>
    private bool DoClose()
    {
        if (Interlocked.Exchange(ref _closed, 1) != 0)
        {
            return false;
        }
        _end.Cancel();
        return true;
    }

    private void Report(Exception error)
    {
        if (!IsClosed)
        {
            Log.Warning($"connection lost ({_server}): {(error is SocketException or IOException or AuthenticationException ? error.Message : error)}");
        }
    }
}

using System.Net;
using System.Net.Sockets;

namespace Vantor.Engine;

/// <summary>Connects to hosts with several addresses, of which some may be dead. At home, this is often the IPv6 address.</summary>
public static class HostConnection
{
    /// <summary>How long an address has for its answer before the next one is tried, too.</summary>
    private static readonly TimeSpan _headStart = TimeSpan.FromSeconds(0.3);

    /// <exception cref="SocketException">The host is unknown, or none of its addresses can be reached.</exception>
    public static async Task<Socket> Open(string host, int port, CancellationToken cancellation) =>
        await Open(await Dns.GetHostAddressesAsync(host, cancellation), port, cancellation);

    /// <summary>Returns a connection to the address that answers first.</summary>
    internal static async Task<Socket> Open(IPAddress[] addresses, int port, CancellationToken cancellation)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        var attempts = new List<Task<Socket>>();
        foreach (var address in addresses)
        {
            attempts.Add(Connect(new(address, port), end.Token));
            await Task.WhenAny(attempts[^1], Task.Delay(_headStart, CancellationToken.None));
            if (attempts.Exists(static attempt => attempt.IsCompletedSuccessfully))
            {
                break;
            }
        }
        await foreach (var attempt in Task.WhenEach(attempts))
        {
            if (attempt.IsCompletedSuccessfully)
            {
                await end.CancelAsync(); // ends the other attempts
                attempts.Remove(attempt);
                attempts.ForEach(static late => late.ContinueWith(static late => late.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion)); // closes connections that came too late
                return await attempt;
            }
        }
        return await attempts[0]; // throws its error
    }

    private static async Task<Socket> Connect(IPEndPoint server, CancellationToken cancellation)
    {
        var socket = new Socket(server.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            await socket.ConnectAsync(server, cancellation);
            return socket;
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }
}

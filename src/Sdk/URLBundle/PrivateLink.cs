using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Vantor.SDK;

/// <summary>
/// Opens a web page whose address contains a token. Other users of the device can see the browser's command line. The browser therefore gets a local
/// address, which redirects to the page only once, and only for this user's programs.
/// </summary>
public static class PrivateLink
{
    private static readonly TimeSpan _browserTimeout = TimeSpan.FromMinutes(1);
    private static readonly TimeSpan _requestTimeout = TimeSpan.FromSeconds(1);

    public static void OpenInBrowser(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            UniformLogger.Warn(nameof(PrivateLink), "the address isn't that of a web page");
            return;
        }
        App.OpenLink(CreateRedirect(link));
    }

    /// <summary>Returns a local address that redirects to the link once.</summary>
    internal static string CreateRedirect(Uri link)
    {
        var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        Task.Run(() => RedirectOnce(listener, link));
        return $"http://{listener.LocalEndpoint}/";
    }

    private static async Task RedirectOnce(TcpListener listener, Uri link)
    {
        using var timeout = new CancellationTokenSource(_browserTimeout);
        using (listener)
        {
            try
            {
                while (true)
                {
                    using var client = await listener.AcceptTcpClientAsync(timeout.Token);
                    if (!IsFromSameUser((IPEndPoint)client.Client.RemoteEndPoint!, (IPEndPoint)listener.LocalEndpoint))
                    {
                        continue;
                    }
                    var stream = client.GetStream();
                    if (!client.Client.Poll(_requestTimeout, SelectMode.SelectRead) || await stream.ReadAsync(new byte[4096], timeout.Token) == 0)
                    {
                        continue; // browsers also open connections for later use
                    }
                    await stream.WriteAsync(Encoding.ASCII.GetBytes(
                        $"HTTP/1.1 302 Found\r\nLocation: {link.AbsoluteUri}\r\nCache-Control: no-store\r\nContent-Length: 0\r\nConnection: close\r\n\r\n"), timeout.Token);
                    return;
                }
            }
            catch (Exception error) when (error is OperationCanceledException or IOException or SocketException)
            {
                UniformLogger.Info(nameof(PrivateLink), "no browser has opened the page in time");
            }
        }
    }

    /// <summary>Whether the connection comes from a program of this user. Checked only on Linux; elsewhere always true.</summary>
    private static bool IsFromSameUser(IPEndPoint client, IPEndPoint server)
    {
        const string connections = "/proc/net/tcp";
        const string connections6 = "/proc/net/tcp6";
        return !File.Exists(connections) || UserOf(client) == UserOf(server);

        static string? UserOf(IPEndPoint end)
        {
            const int addressColumn = 1;
            const int userColumn = 7;
            // 127.0.0.1 in hexadecimal, from the last byte to the first. In the list for IPv6, other digits stand before it.
            var address = $"0100007F:{end.Port:X4}";
            return File.ReadLines(connections).Concat(File.Exists(connections6) ? File.ReadLines(connections6) : [])
                .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                .FirstOrDefault(line => line[addressColumn].EndsWith(address, StringComparison.Ordinal))?[userColumn];
        }
    }
}

using System.Net;
using System.Net.Sockets;

namespace Vantor.Tests;

/// <summary>Starts web servers of tests on a free port.</summary>
internal static class FreePort
{
    /// <param name="address">The server's address, which ends with a slash.</param>
    public static HttpListener Listen(out string address)
    {
        for (var tries = 1; ; tries++)
        {
            using (var free = new TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                address = $"http://{free.LocalEndpoint}/";
            }
            var server = new HttpListener { Prefixes = { address } };
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException) when (tries < 10)
            {
                // Another program has just taken the port; try the next one.
            }
        }
    }
}

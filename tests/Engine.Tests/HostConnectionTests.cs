using System.Net;
using System.Net.Sockets;

namespace Vantor.Engine.Tests;

public sealed class HostConnectionTests
{
    [Fact]
    public async Task Address_without_an_answer_does_not_keep_the_client_from_the_next_one()
    {
        using var silent = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        silent.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        silent.Listen(backlog: 0);
        var port = ((IPEndPoint)silent.LocalEndPoint!).Port;
        using var only = new TcpClient("127.0.0.1", port); // fills the queue, so that the system ignores others
        using var server = new TcpListener(IPAddress.Parse("127.0.0.2"), port);
        server.Start();

        using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(10));
        using var connection = await HostConnection.Open([IPAddress.Loopback, IPAddress.Parse("127.0.0.2")], port, limit.Token);

        Assert.Equal("127.0.0.2", ((IPEndPoint)connection.RemoteEndPoint!).Address.ToString());
    }
}

using System.Net;
using System.Net.Sockets;

namespace Vantor.Tests.Shop;

/// <summary>A line to the store that is cut around the first order.</summary>
internal sealed class LossyLine : IDisposable
{
    private const int _longest = 8192;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly bool _losesOrder;
    private readonly Uri _store;

    /// <param name="losesOrder">The first order doesn't reach the store; otherwise only its answer is lost.</param>
    public LossyLine(string store, bool losesOrder)
    {
        _losesOrder = losesOrder;
        _store = new Uri(store);
        _listener.Start();
        _ = Serve();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}{_store.AbsolutePath}";

    /// <summary>How often something was asked for.</summary>
    public int Requests { get; private set; }

    public void Dispose() => _listener.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            using var game = await _listener.AcceptTcpClientAsync();
            Requests++;
            if (Requests == 1 && _losesOrder)
            {
                continue;
            }
            using var store = new TcpClient(_store.Host, _store.Port);
            await Pass(game, store);
            var answer = new byte[_longest];
            var length = await store.GetStream().ReadAsync(answer);
            if (Requests > 1)
            {
                await game.GetStream().WriteAsync(answer.AsMemory(0, length));
            }
        }
    }

    private static async Task Pass(TcpClient from, TcpClient to)
    {
        var request = new byte[_longest];
        var length = await from.GetStream().ReadAsync(request);
        await to.GetStream().WriteAsync(request.AsMemory(0, length));
    }
}

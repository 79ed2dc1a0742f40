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
    private readonly TaskCompletionSource _isOpen = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int _requests;

    /// <param name="losesOrder">The first order doesn't reach the store; otherwise only its answer is lost.</param>
    public LossyLine(string store, bool losesOrder)
    {
        _losesOrder = losesOrder;
        _store = new Uri(store);
        _listener.Start();
        Task.Run(Serve); // not on the thread that waits for it
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}{_store.AbsolutePath}";

    /// <summary>Until then an order is on its way.</summary>
    public void Open() => _isOpen.SetResult();

    public void Dispose() => _listener.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            using var game = await _listener.AcceptTcpClientAsync();
            await _isOpen.Task;
            _requests++;
            if (_requests == 1 && _losesOrder)
            {
                continue;
            }
            using var store = new TcpClient(_store.Host, _store.Port);
            await Pass(game, store);
            var answer = new byte[_longest];
            var length = await store.GetStream().ReadAsync(answer);
            if (_requests > 1)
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

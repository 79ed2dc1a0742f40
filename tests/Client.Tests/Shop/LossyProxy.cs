using System.Net;
using System.Net.Sockets;

namespace Vantor.Tests.Shop;

/// <summary>A proxy between the game and the store that loses the first order or its answer.</summary>
internal sealed class LossyProxy : IDisposable
{
    private const int _maxLength = 8192;

    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly bool _losesOrder;
    private readonly Uri _store;
    private readonly TaskCompletionSource _ordersMayPass = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private int _orderCount;

    /// <param name="losesOrder">Whether the first order is lost on its way to the store; otherwise only its answer is lost.</param>
    public LossyProxy(string store, bool losesOrder)
    {
        _losesOrder = losesOrder;
        _store = new Uri(store);
        _listener.Start();
        Task.Run(Serve); // in the background, because the test's thread waits for the answers
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)_listener.LocalEndpoint).Port}{_store.AbsolutePath}";

    /// <summary>Lets orders pass. Until then, the proxy holds them up.</summary>
    public void LetOrdersPass() => _ordersMayPass.SetResult();

    public void Dispose() => _listener.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            using var game = await _listener.AcceptTcpClientAsync();
            await _ordersMayPass.Task;
            _orderCount++;
            if (_orderCount == 1 && _losesOrder)
            {
                continue; // closes the connection without an answer
            }
            using var store = new TcpClient(_store.Host, _store.Port);
            await ForwardRequest(game, store);
            var answer = new byte[_maxLength];
            var length = await store.GetStream().ReadAsync(answer);
            if (_orderCount > 1) // the answer to the first order is lost
            {
                await game.GetStream().WriteAsync(answer.AsMemory(0, length));
            }
        }
    }

    private static async Task ForwardRequest(TcpClient from, TcpClient to)
    {
        var request = new byte[_maxLength];
        var length = await from.GetStream().ReadAsync(request);
        await to.GetStream().WriteAsync(request.AsMemory(0, length));
    }
}
